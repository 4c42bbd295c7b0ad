import { PillButton } from '#/components';
import { pageKey } from '#/config/pages';
import { PivoracImage, Text, View } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { DevicePage } from '../devicePage/DevicePage';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

const steps = [
  { picture: 'bowl-pour', text: '1、请倒空喂食碗中的粮食' },
  { picture: 'bowl-wipe', text: '2、擦拭干净喂食碗后，放回喂食器' },
];

export default createPage({
  pageKey: pageKey('trim'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => (
    <DevicePage
      title={t('喂食碗配平')}
      state={state}
      onRetry={bind('EmptyView1:onClick:onShow:')}
      foot={
        <PillButton text={t('开始配平')} width={270} style={s.start} onClick={bind('View4:onClick:func1:')} />
      }
    >
      {() =>
        steps.map(({ picture, text }) => (
          <View key={picture} style={s.step}>
            <PivoracImage src={picture} style={s.picture} />
            <Text style={s.text}>{t(text)}</Text>
          </View>
        ))
      }
    </DevicePage>
  ),
});
