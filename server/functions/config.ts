import { DEFAULT_DEVICE_NAME } from '../feeder/binding';
import { forAnyone, type Group } from './registry';

export const configFunctions: Group = {
  'config.get': forAnyone({}, (_, { origin, siteuser }) => ({
    object: {
      data: {
        default_device_name: DEFAULT_DEVICE_NAME,
        // Hides the sign-in by WeChat and shows the deletion of the account.
        ios_approve: siteuser !== null,
        private_link: `${origin}/app-terms/detail.html?type=privacy`,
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
      },
    },
  })),
};
