/** Settings that the server gives to all apps, as far as pages read them. */
export interface AppConfig {
  data: {
    default_device_name?: string;
    /** Hides the sign-in by WeChat. */
    ios_approve?: boolean;
    private_link?: string;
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
  };
}
