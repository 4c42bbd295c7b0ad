/*
 * Tells how to prepare the bowl and offers one button, which runs func1. The state goes to
 * DevicePage, whose retry runs onShow and so loads the device again.
 */
import { MainButton } from '#/components';
import { DevicePage } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { PivoracImage, Text } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('trim'),
  createStyles,
  workflowStoreOptionsFactory,
  // The body is passed as a function, so its elements are built when DevicePage calls it and not
  // with the page itself.
  render: ({ state, s, t, bind }) => (
    <DevicePage
      title={t('喂食碗配平')}
      state={state}
      onRetry={bind('EmptyView1:onClick:onShow:')}
      foot={<MainButton text={t('开始配平')} onClick={bind('View4:onClick:func1:')} />}
    >
      {() => (
        <>
          <Text style={s.title}>{t('请倒空喂食碗，并擦拭干净')}</Text>
          <Text style={s.text}>{t('放回空碗后再开始配平，称重会更准确')}</Text>
          <PivoracImage src="bowl-wipe" style={s.picture} />
        </>
      )}
    </DevicePage>
  ),
});
