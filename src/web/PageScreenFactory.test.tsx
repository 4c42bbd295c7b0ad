import { act, render } from '@testing-library/react';

import { FloatingRoot } from '#/kit/floating';
import { setInstallation } from '#/services/stored';
import { fakeNavigation } from '#/test/fakeNavigation';

import { setAllGlobalLocals } from './globalLocals';
import { ModalManager } from './overlays/ModalManager';
import { PageScreenFactory } from './PageScreenFactory';
import { type WebPageProps } from './WebPage';

const mockFrame = { push: jest.fn(), focus: jest.fn() };
let mockProps: WebPageProps;
jest.mock('./WebPage', () => ({
  WebPage(props: WebPageProps) {
    Object.assign(props.ref!, { current: mockFrame });
    mockProps = props;
    return null;
  },
}));

/** Runs the scripts of the page before its runtime, as its frame does. */
function globalsOf(html: string) {
  const [, script] = /<script>([^]*?)<\/script>/.exec(html)!;
  const location = { href: 'about:srcdoc', replace: (address: string) => void (location.href = address) };
  const page = { location } as {
    location: typeof location;
    ZOLAPP_RUNTIME_DATA: { appHeaders: Record<string, string>; globalLocals: object };
    PAGE_BUNDLE: { version: number; slides: object };
  };

  new Function('window', `with (window) {${script}}`)(page);
  return page;
}

const KEY = 'feature-about';
const Screen = PageScreenFactory(KEY);
const navigation = fakeNavigation();
const open = (params?: object) => <Screen route={{ key: '1', name: KEY, params }} navigation={navigation} />;
const signIn = (siteuser_token: string) =>
  setInstallation({ company_id: 1, installation_id: 'phone', siteuser_token });

beforeEach(() => {
  mockFrame.push.mockClear();
  jest.spyOn(console, 'log').mockImplementation(() => {});
  signIn('first');
});
afterEach(() => jest.restoreAllMocks());

it('hands the page its query, whatever that holds, and only its own slide', () => {
  render(open({ a: '"</script>', '");alert("': "x'", empty: '', days: [1, 2] }));
  const { location, PAGE_BUNDLE, ZOLAPP_RUNTIME_DATA } = globalsOf(mockProps.source.html);
  expect(location.href).toBe(
    `about:srcdoc#/${KEY}?a=${encodeURIComponent('"</script>')}&");alert("=x'&days=%5B1%2C2%5D`,
  );
  expect(PAGE_BUNDLE).toEqual({ version: 2, slides: { [KEY]: expect.anything() } });
  expect(ZOLAPP_RUNTIME_DATA.appHeaders['X-App-Token']).toBe('first');
});

it('tells the page that it is in front again, and loads it anew only for another user', async () => {
  render(open());
  const { source } = mockProps;
  act(() => setAllGlobalLocals({ from: 'another page' }));
  await navigation.focus();
  expect(mockProps.source).toBe(source);
  expect(JSON.parse(mockFrame.push.mock.lastCall[0])).toMatchObject({
    action: 'push:focus',
    response: { groupSlug: KEY, globalLocals: { from: 'another page' } },
  });

  mockFrame.push.mockClear();
  signIn('second');
  await navigation.focus();
  expect(mockFrame.push).not.toHaveBeenCalled();
  const { appHeaders, globalLocals } = globalsOf(mockProps.source.html).ZOLAPP_RUNTIME_DATA;
  expect(appHeaders['X-App-Token']).toBe('second');
  expect(globalLocals).toMatchObject({ from: 'another page' });
});

it('takes along what it shows without an end, and nothing else', () => {
  const overlays = render(<FloatingRoot />);
  const { unmount } = render(open());
  act(() => {
    ModalManager.showLoading({ title: 'busy ', mask: true });
    ModalManager.showToast({ title: 'still busy ', mask: true, duration: 0 });
    ModalManager.showToast({ title: 'saved' });
  });
  expect(overlays.container.textContent).toBe('busy still busy saved');
  act(unmount);
  expect(overlays.container.textContent).toBe('saved');
});
