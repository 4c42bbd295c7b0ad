import { PageFrame } from '#/components/PageFrame';
import { NativeButton, ScrollView, Text } from '#/kit/elements';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';

const createStyles = (pm: Pm) =>
  pageStyles({
    content: { alignItems: 'center', paddingTop: pm(115) },
    label: {
      minHeight: pm(34),
      fontSize: pm(24),
      fontWeight: 'bold',
      lineHeight: pm(34),
      textAlign: 'center',
    },
    button: {
      alignItems: 'center',
      justifyContent: 'center',
      width: pm(200),
      height: pm(40),
      marginTop: pm(60),
      borderRadius: pm(4),
      backgroundColor: '#1677ff',
    },
    busy: { opacity: 0.5 },
    buttonText: { color: '#FFFFFF', fontSize: pm(15) },
  });

/** Pays one charge of the server through Alipay or WeChat. */
export default createPage({
  pageKey: 'charge',
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state: { label, isBusy }, s, t, bind }) => (
    <PageFrame backgroundColor="#fafafa">
      <ScrollView style={{ flex: 1 }} contentStyle={s.content}>
        <Text style={s.label}>{t(label)}</Text>
        <NativeButton
          style={[s.button, isBusy && s.busy]}
          accessibilityState={{ disabled: isBusy }}
          onClick={isBusy ? undefined : bind('NativeButton1:onClick:func1:')}
        >
          <Text style={s.buttonText}>{t('立即支付')}</Text>
        </NativeButton>
      </ScrollView>
    </PageFrame>
  ),
});
