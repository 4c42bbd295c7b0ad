import { accountIcons } from './account';
import { commonIcons } from './common';
import { deviceIcons } from './devices';
import { feedingIcons } from './feeding';
import { homeIcons } from './home';
import { liveIcons } from './live';
import { partnerIcons } from './partner';
import { playerIcons } from './players';
import { recordIcons } from './records';
import { shopIcons } from './shop';

export const icons = {
  ...commonIcons,
  ...accountIcons,
  ...deviceIcons,
  ...feedingIcons,
  ...homeIcons,
  ...liveIcons,
  ...partnerIcons,
  ...playerIcons,
  ...recordIcons,
  ...shopIcons,
};
