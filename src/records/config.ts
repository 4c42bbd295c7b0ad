/** Settings that the server gives to all apps. */
export interface AppConfig {
  data: {
    default_device_name?: string;
    /** Hides the sign-in by WeChat and shows the deletion of the account. */
    ios_approve?: boolean;
    private_link?: string;
    /** Page that a shared video opens; "?uuid=" follows. */
    video_share_url?: string;
    /** Key of the page with the newest version of the app. */
    app_url?: string;
    /** Takes the place of the live page's own table of alerts, when it has any. */
    device_alert_config?: object;
    /** Clip that stands for the live picture of the demo device. */
    virtual_video_url?: string;
    one_key_gram?: number;
    rule_value?: {
      startValue?: number;
      endValue?: number;
      marginRight?: number;
      maxWight?: number;
      minWight?: number;
      remain_min?: number;
      remian_max?: number;
    };

    /** How the voice goes to the feeder: "tcp" through the relay, anything else through the broker. */
    audio_channel?: string;
    sample_rate?: number;
    channels?: number;
    bits_per_sample?: number;
    audio_source?: number;
    buffer_size?: number;

    /** Only its host counts, see `brokerHost`. */
    mqtt_base_url?: string;
    /** Where a feeder takes its settings while the phone is on its own network. */
    wifi_config_socket?: string;
    /** Minutes in which an order must be paid. */
    pay_timeout?: number;
  };
}

/** Where feeders and voices connect to: the host alone, of an address with or without scheme, user, port and path. */
export function brokerHost({ mqtt_base_url: address = '' }: AppConfig['data']): string | undefined {
  const rest = address
    .replace(/^[a-z][a-z\d+.-]*:\/\//i, '')
    .replace(/^[^@\r\n]+@/, '')
    .replace(/^www\./i, '');
  return /^[^:/\r\n]+/.exec(rest)?.[0];
}
