import { API_URL, qstoreState } from '#/config/app';
import { getTitleByRouteName, ownPages } from '#/config/pages';
import { appSettings } from '#/config/release';
import { settings } from '#/config/settings';
import { maskSent, maskUrl } from '#/kit/secrets';
import { device } from '#/platform/device';
import { randomBytes } from '#/platform/random';

import { getInstallation, getQstoreState, type Installation } from './stored';

type PageParams = object | undefined;

interface BeaconEvent {
  lumappEvent: string;
  pageGroupSlug: string;
  pageParams: PageParams;
  duration?: number;
  extraData?: object;
}

type TimingMark =
  { type: 'start' | 'active'; date: number } | { type: 'route'; date: number; pageGroupSlug: string };

const DEFAULT_DELAY_MS = 1000;

let timing: TimingMark[] = [{ type: 'start', date: Date.now() }];
let pageGroupSlug = '';
let pageParams: PageParams;

/** The page that came to the front last. */
export const getCurrentPageRoute = () => ({ pageGroupSlug, pageParams });

/** Unlike the query texts of requests, a beacon's keeps null and empty values. */
export const buildParamsString = (params: object | undefined) =>
  Object.entries(params ?? {})
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`)
    .join('&');

/** A random UUID of version 4 without its dashes. */
function getRequestId(): string {
  const bytes = randomBytes(16);
  bytes[6] = (bytes[6]! & 0x0f) | 0x40;
  bytes[8] = (bytes[8]! & 0x3f) | 0x80;
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}

/** A whole record that one page hands to the next would make the beacon's address longer than servers take. */
const LONGEST_PARAM = 500;
const reportedParams = (params: PageParams) =>
  maskSent(
    Object.fromEntries(
      Object.entries(params ?? {}).filter(([, value]) => String(value).length <= LONGEST_PARAM),
    ),
  );

async function executeReportAnalyticsData(event: BeaconEvent): Promise<void> {
  const query = buildParamsString(reportedParams(event.pageParams));
  const url = event.pageGroupSlug && event.pageGroupSlug + (query ? `?${query}` : '');
  const [group = '', pageSlug = ''] = event.pageGroupSlug.split('-');
  const isAppPage = group.startsWith('app_');
  const phone = device.info();
  const installationId = getInstallation()?.installation_id ?? null;

  const beacon = {
    type: 'zolapp',
    lumapp_type: 'android',
    lumapp_event: event.lumappEvent,
    request_id: getRequestId(),
    page_id: qstoreState.page.id,
    company_id: appSettings.data.squorviaAppSettingsID ? settings.platformCompanyId : qstoreState.company.id,
    company_domain: qstoreState.company.domain,
    installation_id: installationId,
    da_a: installationId,
    platform: 'android',
    platform_version: phone.osVersion,
    lumapp_brand: phone.brand,
    lumapp_model: phone.modelName,
    lumapp_version: phone.osVersion,
    lumapp_system: phone.deviceName,
    lumapp_platform: phone.osName,
    lumapp_sdk_version: phone.osBuildId,
    lumapp_benchmark_level: phone.platformApiLevel,
    lumapp_url: url,
    lumhref: url,
    papp_slug: isAppPage ? group.split('_')[1] : '',
    papp_page_slug: isAppPage ? pageSlug : '',
    title: getTitleByRouteName(event.pageGroupSlug),
    request_start_response_end: event.duration,
    siteuser_id: getQstoreState()?.siteuser?.id || 0,
    ...event.extraData,
  };
  console.log(`上报统计数据: ${event.lumappEvent} ${maskUrl(url)}`);
  const answer = await fetch(`${API_URL}/brevintal.gif?${buildParamsString(beacon)}`);
  // A browser keeps an answer for as long as nobody has read it.
  await answer.text();
}

function reportAnalyticsData(event: BeaconEvent, delay = DEFAULT_DELAY_MS): void {
  // A beacon that does not arrive is not worth a word to anybody.
  const send = () => void executeReportAnalyticsData(event).catch(() => {});
  if (delay > 0) setTimeout(send, delay);
  else send();
}

const reportCurrentPage = (lumappEvent: string, delay?: number, more?: Partial<BeaconEvent>) =>
  reportAnalyticsData({ lumappEvent, pageGroupSlug, pageParams, ...more }, delay);

/** Reports how long the current page has been in front. */
function emitSumView(delay?: number): void {
  const mark = timing.findLast((entry) => entry.type === 'route' && entry.pageGroupSlug === pageGroupSlug);
  if (mark) reportCurrentPage('zolapp.sum_view', delay, { duration: Date.now() - mark.date });
}

function changePage(nextSlug: string, nextParams: PageParams): void {
  emitSumView();
  timing = timing.filter((mark) => mark.type !== 'route' || mark.pageGroupSlug !== pageGroupSlug);
  pageGroupSlug = nextSlug;
  pageParams = nextParams;
  timing.push({ type: 'route', date: Date.now(), pageGroupSlug });
}

function goToBackground(): void {
  emitSumView(0);
  timing = timing.filter((mark) => mark.type !== 'route');
  reportCurrentPage('zolapp.background', 0);
  // Left are the start's mark, until the first time, and that of the latest return.
  for (const { type, date } of timing) {
    reportCurrentPage(`zolapp.sum_${type}_to_background`, 0, { duration: Date.now() - date });
  }
  timing = [];
}

function returnToFront(): void {
  timing = timing.filter((mark) => mark.type !== 'active');
  timing.push({ type: 'active', date: Date.now() });
  reportCurrentPage('zolapp.active');
}

/** What a screen tells of its life cycle. Scanner, payment, editor and web pages count as part of the page below them. */
export function sendAnalyticsEvent(
  slug: string,
  lifecycle: 'onShow' | 'onHide',
  {
    onShowType,
    onHideType,
    route,
  }: { onShowType?: string; onHideType?: string; route: { params?: PageParams } },
): void {
  if (!ownPages.includes(slug)) return;
  if (lifecycle === 'onHide') {
    if (onHideType === 'background') goToBackground();
    return;
  }
  if ((onShowType === 'init' || onShowType === 'focus') && slug !== pageGroupSlug)
    changePage(slug, route.params);
  if (onShowType === 'init') {
    reportAnalyticsData({ lumappEvent: 'zolapp.view', pageGroupSlug: slug, pageParams: route.params });
  }
  if (onShowType === 'active') returnToFront();
}

export const sendAnalyticsEventStart = () => reportCurrentPage('zolapp.start');

export function sendAnalyticsEventRegister({ installation_id }: Installation): void {
  reportCurrentPage('zolapp.register', undefined, { extraData: { installation_id, da_a: installation_id } });
}
