import { type ValueEvent } from '#/kit/elements';
import { settings } from '#/config/settings';
import { androidPermissions } from '#/platform/androidPermissions';
import { location } from '#/platform/location';
import { wifi } from '#/platform/wifi';
import { FEEDER_HOTSPOT } from '#/records';
import { type PageContext } from '#/runtime/context';
import { pageActions, type ShowPayload } from '#/runtime/pageActions';
import { type SharedPage } from '#/runtime/store';

export const LOCATION = 'android.permission.ACCESS_FINE_LOCATION';
const ROUGH_LOCATION = 'android.permission.ACCESS_COARSE_LOCATION';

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

  /** Whoever refused is not asked again by each return to the page; the phone's settings may have changed, though. */
  const mayAsk = async ({ onShowType }: ShowPayload) =>
    onShowType === 'init' || androidPermissions.isGranted(LOCATION);

  /**
   * The home networks in reach, each once; null when the user has been told why there are none. `onRefused`: they keep the
   * phone's place to themselves.
   */
  async function findNetworks(onRefused: () => unknown): Promise<string[] | null> {
    const { status } = await context.requestAndroidPermission(LOCATION);
    if (status !== 'granted') {
      if (await androidPermissions.isGranted(ROUGH_LOCATION))
        void alert('提示', '查找周围的WIFI需要“精确位置”，请在系统设置的定位权限中开启');
      else onRefused();
      return null;
    }
    if (!(await location.isOn())) {
      void alert('提示', '请先打开手机的定位服务，才能找到周围的WIFI和设备');
      return null;
    }
    // A hidden network tells no name, and the feeders' own ones lead nowhere.
    const names = new Set(
      (await wifi.nearby())
        .map(({ SSID }) => SSID)
        .filter((name) => name && !name.startsWith(FEEDER_HOTSPOT)),
    );
    console.log('wifiList', [...names]);
    return [...names];
  }

  /** What was chosen before stays so. */
  const offer = (names: string[]) =>
    page.store.patch({
      wifi_options: optionsOf(names),
      ssidBind: Math.max(0, names.indexOf(context.store.state.ssid ?? '')),
    });

  async function listNetworks(): Promise<void> {
    const names = await findNetworks(() => alert('提示', '定位权限将被用于WIFI连接操作，请授权！'));
    offer(names ?? []);
  }
  async function listOnShow(_: unknown, show: ShowPayload): Promise<void> {
    if (await mayAsk(show)) await listNetworks();
  }

  function chooseNetwork(_: unknown, { data }: { data: ValueEvent<number> }) {
    const position = data.detail.value;
    const option = context.store.state.wifi_options[position];
    page.store.patch({ ssidBind: position, ...(option && { ssid: option.value }) });
  }

  return { mayAsk, findNetworks, offer, listNetworks, listOnShow, chooseNetwork };
}
