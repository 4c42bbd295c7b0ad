import { format } from 'node:util';

import {
  configure,
  fireEvent,
  isHiddenFromAccessibility,
  render,
  screen,
  waitFor,
} from '@testing-library/react-native/pure';
import { DeviceEventEmitter, Linking } from 'react-native';

import { type RunningServer, startServer } from '../server/test/server';

const OWNER = '13800000001';
const PARTNER = '13800000005';

/** Pages about something else than a feeder, with the cloud function that lists such things. */
const subjects: Record<string, string> = {
  edit_petinfo: 'auto_group_pet.list',
  eat_video_player: 'video.get_user_camera_video',
  eat_video_player_fs: 'video.get_user_camera_video',
  filedetail: 'auto_group_material.list',
  payment: 'order.list',
  pshop_event_detail: 'pshop_event.list',
  service_messagedetail: 'message.web_list',
  vipcheckout: 'auto_group_product.list',
};

let server: RunningServer;
beforeAll(async () => {
  server = await startServer();
  process.env.EXPO_PUBLIC_ROOT_URL = server.root;
});
afterAll(() => server.end());

configure({ asyncUtilTimeout: 120_000 });
// Everything comes in its own time here, as on a phone.
Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });

let running = 0;
const { fetch } = globalThis;
globalThis.fetch = (...request) => {
  running += 1;
  return fetch(...request).finally(() => (running -= 1));
};
/** Waits until nothing is asked of the server any more. */
async function settle() {
  for (let quiet = 0; quiet < 2; quiet = running ? 0 : quiet + 1)
    await new Promise((resolve) => setTimeout(resolve, 40));
}

/** As another app would open it. */
async function open(link: string) {
  const { calls } = jest.mocked(Linking.addEventListener).mock;
  calls.findLast(([event]) => event === 'url')![1]({ url: `drowsel://${link}` });
  await settle();
}
async function goBack() {
  DeviceEventEmitter.emit('hardwareBackPress');
  await settle();
}

async function signIn(mobile: string) {
  await open('feature-login');
  fireEvent.press(await screen.findByText('密码登录'));
  fireEvent.press(screen.getByRole('checkbox'));
  fireEvent.changeText(screen.getByPlaceholderText('请输入手机号码'), mobile);
  fireEvent.changeText(screen.getByPlaceholderText('请输入密码'), 'kestrino2027');
  fireEvent.press(screen.getByText('登录'));
  await waitFor(() => expect(screen.queryByPlaceholderText('请输入密码')).toBeNull());
}

/** A title alone is no page. */
function expectContent() {
  const parts = screen.root.findAll(
    (it) => it.props.role === 'img' || /^(Text|TextInput|WebView|ViewManagerAdapter_.+)$/.test(`${it.type}`),
  );
  // The page in front comes last.
  let words = 0;
  const isContent = (it: (typeof parts)[number]) =>
    !isHiddenFromAccessibility(it) && (`${it.type}` !== 'Text' || ++words > 1);
  expect(parts.reverse().some(isContent)).toBe(true);
}

test('every page opens on a phone, without a word of complaint', async () => {
  // The app reads the server's address as it loads.
  const { default: App } = await import('#/app/App');
  const { pageKeys, tabbar } = await import('#/config/pages');
  const { Phone } = await import('../server/test/phone');
  let page = 'start';
  const troubles: string[] = [];
  const complain = (...values: unknown[]) => {
    const firstLines = format(...values)
      .split('\n')
      .slice(0, 5);
    troubles.push(`${page}: ${firstLines.join('\n')}`);
  };
  jest.spyOn(console, 'warn').mockImplementation(complain);
  jest.spyOn(console, 'error').mockImplementation(complain);
  const look = () => waitFor(expectContent).catch(() => complain('stays blank'));

  render(<App />);
  fireEvent.press(await screen.findByText('同意并继续'));
  await waitFor(() => expect(Linking.addEventListener).toHaveBeenCalled());

  const [feeder] = (await (await fetch(`${server.root}/bench/feeders`)).json()) as { uuid: string }[];
  for (const mobile of [OWNER, PARTNER]) {
    await signIn(mobile);
    const phone = await Phone.signedIn(server.root, mobile);
    const firstOf = async (list: string) => {
      const { objects } = await phone.run(list, { limit: 1, offset: 0, filters: {}, order_by: [] });
      return (objects as { uuid: string }[])[0]!.uuid;
    };
    for (page of pageKeys.filter((key) => key.includes('pshop') === (mobile === PARTNER))) {
      const subject = subjects[page.replace('app_kestrino-', '')];
      await open(`${page}?uuid=${subject ? await firstOf(subject) : feeder!.uuid}`);
      await look();
      await goBack();
    }
  }
  for (const { text } of tabbar.list) {
    page = text;
    fireEvent.press(await screen.findByText(text));
    await settle();
    await look();
  }
  expect(troubles).toEqual([]);
  screen.unmount();
});
