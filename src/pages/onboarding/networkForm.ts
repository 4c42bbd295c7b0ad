import { type ValueEvent } from '#/kit/elements';
import { wifi } from '#/platform/wifi';
import { type PageContext } from '#/runtime/context';

export interface NetworkOption {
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

export const networkFormState = (): NetworkFormState => ({
  wifi_options: [],
  ssidBind: 0,
  ssid: null,
  password: '',
});

/** What the fields of such a page do. */
export function networkForm<S extends NetworkFormState>(context: PageContext<S>) {
  const write = (values: Record<`state.${keyof NetworkFormState}`, unknown> | object) =>
    context.store.commit('setState', values);

  /** Lists the networks in reach, each once. False when the user keeps the phone's place to themselves. */
  async function loadNetworks(): Promise<boolean> {
    const { status } = await context.requestAndroidPermission('android.permission.ACCESS_FINE_LOCATION');
    if (status !== 'granted') return false;
    // A hidden network tells no name.
    const names = new Set((await wifi.nearby()).map(({ SSID }) => SSID).filter(Boolean));
    if (names.size) write({ 'state.wifi_options': [...names].map((name) => ({ label: name, value: name })) });
    return true;
  }

  function chooseNetwork(_: unknown, { data }: { data: ValueEvent<number> }) {
    const position = data.detail.value;
    const option = context.store.state.wifi_options[position];
    write({ 'state.ssidBind': position, ...(option && { 'state.ssid': option.value }) });
  }

  return { loadNetworks, chooseNetwork };
}
