import { MainButton } from '#/components';
import { pageKey } from '#/config/pages';
import { createPage } from '#/runtime/createPage';

import { NetworkStep } from '../NetworkStep';
import { workflowStoreOptionsFactory } from './actions';

export default createPage({
  pageKey: pageKey('net_step3'),
  workflowStoreOptionsFactory,
  render({ state, t, bind }) {
    const submit = bind('View4:onClick:func2:');
    return (
      <NetworkStep
        state={state}
        placeholder="点击选择WIFI"
        onChoose={bind('Picker1:input:func4:')}
        onPassword={bind('NativeInput1:onChange:func5:')}
        onConfirm={submit}
        footer={<MainButton text={t('下一步')} onClick={submit} />}
      />
    );
  },
});
