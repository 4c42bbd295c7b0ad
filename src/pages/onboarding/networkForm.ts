import { type ValueEvent } from '#/kit/elements';
import { settings } from '#/config/settings';
import { wifi } from '#/platform/wifi';
import { FEEDER_HOTSPOT } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions } from '#/runtime/pageActions';
import { type SharedPage } from '#/runtime/store';

interface NetworkOption {
  label: string;
  value: string;
}

/** Part of the state of every page that asks for the home network. */
export interface NetworkFormState {
  wifi_options: NetworkOption[];
  /** Position of the chosen network. */
  ssidBind: number;
  ssid: string | null;
  password: string;
}

const optionsOf = (names: string[]): NetworkOption[] => names.map((name) => ({ label: name, value: name }));

export const networkFormState = (): NetworkFormState => ({
  wifi_options: optionsOf([settings.testSsid, `${settings.testSsid}_6G`]),
  ssidBind: 0,
  ssid: null,
  password: '',
});

/** What the fields of such a page do. */
export function networkForm<S extends NetworkFormState>(context: PageContext<S>) {
  const { alert } = pageActions(context);
  const page: SharedPage<NetworkFormState> = context;

  /** Lists the home networks in reach, each once. False when the user keeps the phone's place to themselves. */
  async function loadNetworks(): Promise<boolean> {
    const { status } = await context.requestAndroidPermission('android.permission.ACCESS_FINE_LOCATION');
    if (status !== 'granted') return false;
    // A hidden network tells no name, and the feeders' own ones lead nowhere.
    const names = new Set(
      (await wifi.nearby())
        .map(({ SSID }) => SSID)
        .filter((name) => name && !name.startsWith(FEEDER_HOTSPOT)),
    );
    console.log('wifiList', [...names]);
    if (names.size) page.store.patch({ wifi_options: optionsOf([...names]) });
    return true;
  }

  /** The same, and says why there is nothing to choose from. */
  async function listNetworks(): Promise<void> {
    if (await loadNetworks()) return;
    page.store.patch({ wifi_options: [] });
    await alert('提示', '定位权限将被用于WIFI连接操作，请授权！');
  }

  function chooseNetwork(_: unknown, { data }: { data: ValueEvent<number> }) {
    const position = data.detail.value;
    const option = context.store.state.wifi_options[position];
    page.store.patch({ ssidBind: position, ...(option && { ssid: option.value }) });
  }

  return { loadNetworks, listNetworks, chooseNetwork };
}
