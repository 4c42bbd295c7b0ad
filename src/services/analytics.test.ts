/*
 * Plays one visit through the analytics module on a fake clock and reads the beacons back from the
 * addresses the fake server was asked for. The module keeps the current page and its time marks
 * between calls, so the steps of the story build on each other and cannot be reordered. Most
 * beacons leave a second after their cause, hence the waits before each look.
 */
import { fakeServer } from '#/test/fakeServer';

import { buildParamsString, sendAnalyticsEvent, sendAnalyticsEventStart } from './analytics';

const PAGE = 'app_kestrino-live';
const OTHER = 'app_kestrino-index';
/** The five seconds of the story, and what has passed since this file was loaded. */
const SINCE_START = expect.stringMatching(/^\d{4,5}$/) as string;

let requests: ReturnType<typeof fakeServer>;
const beacons = () =>
  requests.map(({ path }) => Object.fromEntries(new URLSearchParams(path.split('.gif?')[1])));

/** Events that have been sent since the last look, with page and duration. */
function takeEvents() {
  const events = beacons().map((beacon) => [
    beacon.lumapp_event,
    beacon.papp_page_slug,
    beacon.request_start_response_end,
  ]);
  // Emptied in place, because the fake server goes on adding to this same array.
  requests.length = 0;
  return events;
}

beforeAll(() => {
  jest.useFakeTimers();
  requests = fakeServer({ '/brevintal.gif': () => ({ body: '' }) });
});
afterAll(() => jest.useRealTimers());

const show = (slug: string, onShowType: string, params?: object) =>
  sendAnalyticsEvent(slug, 'onShow', { onShowType, route: { params } });
const hide = (onHideType: string) => sendAnalyticsEvent(PAGE, 'onHide', { onHideType, route: {} });
const wait = (ms: number) => jest.advanceTimersByTime(ms);

test('unlike a request, a beacon keeps null and empty values', () => {
  expect(buildParamsString({ a: null, b: '', c: undefined, d: '中' })).toBe('a=null&b=&d=%E4%B8%AD');
});

// One story: the module knows the current page for as long as the app runs.
test('a visit is told by its beacons', () => {
  sendAnalyticsEventStart();
  wait(1000);
  expect(beacons()[0]).toMatchObject({
    lumapp_url: '',
    title: 'default-name',
    installation_id: 'null',
    siteuser_id: '0',
  });
  expect(takeEvents()).toEqual([['zolapp.start', '', undefined]]);

  show(OTHER, 'init');
  wait(2000);
  expect(takeEvents()).toEqual([['zolapp.view', 'index', undefined]]);

  // The list is 1001 characters long as JSON, above the limit of 500 for one parameter, so only
  // the name reaches the address.
  show(PAGE, 'init', { name: 'a b', pageInfo: JSON.stringify(Array(500).fill(0)) });
  wait(1000);
  expect(beacons()[1]).toMatchObject({
    lumapp_url: `${PAGE}?name=a%20b`,
    title: '互动页面',
    papp_slug: 'kestrino',
  });
  // The duration is taken when the page changes, not when the beacon leaves a second later: 2000,
  // not 3000.
  expect(takeEvents()).toEqual([
    ['zolapp.sum_view', 'index', '2000'],
    ['zolapp.view', 'live', undefined],
  ]);

  // Over the page, as part of it.
  show('plugin-barcode', 'init');
  // Neither slug is among the app's own pages, so the current page and its mark stay. Hiding for
  // another reason than the background reports nothing, and focus on the current page changes
  // nothing.
  show('app_kestrino-mergetermslist', 'init');
  hide('destory');
  show(PAGE, 'focus');
  wait(1000);
  expect(takeEvents()).toEqual([]);

  // These beacons go without delay, since timers may not run in the background. The live page's
  // mark is two waits of 1000 ms old.
  hide('background');
  expect(takeEvents()).toEqual([
    ['zolapp.sum_view', 'live', '2000'],
    ['zolapp.background', 'live', undefined],
    ['zolapp.sum_start_to_background', 'live', SINCE_START],
  ]);

  wait(10_000);
  show(PAGE, 'active');
  wait(1500);
  expect(takeEvents()).toEqual([['zolapp.active', 'live', undefined]]);
  // Going to the background dropped the route and start marks, so only the return's mark is left
  // to report; the ten hidden seconds count nowhere.
  hide('background');
  expect(takeEvents()).toEqual([
    ['zolapp.background', 'live', undefined],
    ['zolapp.sum_active_to_background', 'live', '1500'],
  ]);
});
