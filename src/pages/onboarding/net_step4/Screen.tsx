import { MainButton } from '#/components';
import { pageKey } from '#/config/pages';
import { type PageContext } from '#/runtime/context';
import { createPage } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { pageTimers } from '#/runtime/timers';

import { ProgressFace } from '../ProgressFace';
import { StepPage } from '../StepPage';

interface State {
  progress: number;
}

const START = 80;
const POINT_MS = 160;

function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { openPage } = pageActions(context);
  const { every } = pageTimers(context);

  function onLoad() {
    const stop = every(POINT_MS, (count) => {
      const progress = Math.min(START + count, 100);
      context.store.patch({ progress });
      if (progress === 100) stop();
    });
  }

  return {
    actions: { onCreateState: (): State => ({ progress: START }), onLoad, func1: () => openPage('dcenter') },
  };
}

export default createPage({
  pageKey: pageKey('net_step4'),
  workflowStoreOptionsFactory,
  render: ({ state: { progress }, t, bind }) => (
    <StepPage
      step={4}
      heading={t('4.连接设备')}
      hint={t('请将路由器、设备、手机尽量靠近')}
      footer={progress === 100 && <MainButton text={t('完成')} onClick={bind('View2:onClick:func1:')} />}
    >
      <ProgressFace progress={progress} caption={t('设备连接中')} />
    </StepPage>
  ),
});
