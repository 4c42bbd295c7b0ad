import { type FeedConfig, type TimerEntry } from '#/records';

import { cloudFunctions, fakeServer } from './fakeServer';

export const timerEntry = (time: string, more: Partial<TimerEntry> = {}): TimerEntry => ({
  time,
  weight: 15,
  week: [1, 2, 3, 4, 5, 6, 7],
  isOpen: true,
  audioName: '系统默认',
  ...more,
});

export const DEVICE = 'd1';

/** A server with one device that feeds by this plan. What it refuses, by the function's name, can change meanwhile. */
export function serveFeeder(entries: TimerEntry[], refusals: Record<string, string> = {}) {
  const served = {
    mode: 'timer',
    config: {
      timerMode: { isOpen: 1, data: entries },
      buffetMode: { isOpen: 2, data: { autoOutWeight: 12 } },
      catFoodMode: { isOpen: false, data: [] },
    } as unknown as FeedConfig,
    refusals,
    /** What it has answered, by name. */
    called: [] as string[],
    times: () => served.config.timerMode.data.map(({ time }) => time),
  };
  const unlessRefused = (name: string, run: (kwargs: Record<string, unknown>) => object | void) => ({
    [name](kwargs: Record<string, unknown>) {
      if (served.refusals[name] !== undefined) return { status: 'error', message: served.refusals[name] };
      served.called.push(name);
      return { status: 'success', ...run(kwargs) };
    },
  });
  fakeServer(
    cloudFunctions({
      ...unlessRefused('device.user_get', () => ({
        object: { uuid: DEVICE, data: { auto_feed_type: served.mode, push_url_1080: '/live?key=secret' } },
        device_member: {
          uuid: 'm1',
          data: { device_uuid: DEVICE, token: 'secret', wifi_pwd: 'secret', feed_config: served.config },
        },
      })),
      ...unlessRefused('device.update_auto_feed', ({ mode }) => void (served.mode = mode as string)),
      ...unlessRefused('mqtt.send_feed_config', ({ data }) => void (served.config = data as FeedConfig)),
      ...unlessRefused(
        'device_member.update',
        ({ formData }) => void (served.config = (formData as { feed_config: FeedConfig }).feed_config),
      ),
      ...unlessRefused('config.get', () => ({
        object: { data: { rule_value: { startValue: 12, endValue: 15 } } },
      })),
    }),
  );
  return served;
}
