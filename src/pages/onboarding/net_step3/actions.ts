import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { networkForm, networkFormState, type NetworkFormState } from '../networkForm';

type Action = StoreAction<NetworkFormState>;

export function workflowStoreOptionsFactory(context: PageContext<NetworkFormState>) {
  const { alert, keep, openPage } = pageActions(context);
  const { listOnShow, chooseNetwork } = networkForm(context);

  function goOn({ state: { ssid, password } }: Action) {
    if (!ssid) return alert('提示', '未输入正确的wifi账号');
    if (!password) return alert('提示', '未输入正确的wifi密码');
    openPage('net_step4', { ssid });
  }

  return {
    actions: {
      onCreateState: networkFormState,
      onShow: listOnShow,
      func2: goOn,
      func4: chooseNetwork,
      func5: keep('state.password'),
    },
  };
}
