import { type AppConfig } from '#/records';

import { forAnyone, type Functions } from '../base/registry';
import { DEFAULT_DEVICE_NAME } from '../feeder/binding';
import { serverSettings } from '../base/settings';
import { PAY_MINUTES } from '../shop/orders';

export const configFunctions = {
  'config.get': forAnyone({}, (_, { lang, origin, siteuser }) => {
    const data: Required<AppConfig['data']> = {
      default_device_name: DEFAULT_DEVICE_NAME,
      ios_approve: siteuser !== null,
      private_link: `${origin}/app-terms/detail.html?type=privacy&lang=${encodeURIComponent(lang)}`,
      video_share_url: `${origin}/app/app_kestrino-video_share`,
      app_url: 'app_kestrino-version_update',
      device_alert_config: {},
      virtual_video_url: `${origin}/cdn/demo.mp4`,
      one_key_gram: 10,
      rule_value: {
        startValue: 10,
        endValue: 20,
        marginRight: 40,
        maxWight: 500,
        minWight: 10,
        remain_min: 5,
        remian_max: 20,
      },
      audio_channel: serverSettings.audioChannel,
      sample_rate: 16_000,
      channels: 1,
      bits_per_sample: 16,
      audio_source: 6,
      buffer_size: 4096,
      mqtt_base_url: origin,
      wifi_config_socket: 'http://192.168.4.1/config',
      pay_timeout: PAY_MINUTES,
    };
    return { object: { data } };
  }),
} satisfies Functions;
