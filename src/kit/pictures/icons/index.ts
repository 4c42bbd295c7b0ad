import { accountIcons } from './account';
import { commonIcons } from './common';
import { feedingIcons } from './feeding';
import { homeIcons } from './home';

export const icons = {
  ...commonIcons,
  ...accountIcons,
  ...feedingIcons,
  ...homeIcons,
};
