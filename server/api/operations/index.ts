import { tableOf } from '../../base/registry';
import { account } from './account';
import { ccode } from './ccode';
import { charges } from './charges';
import { platform } from './platform';
import { siteuser } from './siteuser';
import { uploads } from './uploads';
import { verificationCode } from './verificationCode';
import { wechatApp } from './wechatApp';
import { zolapp } from './zolapp';

/** Every operation by its path, "post/zolapp/launch". */
export const operations = tableOf(
  account,
  ccode,
  charges,
  platform,
  siteuser,
  uploads,
  verificationCode,
  wechatApp,
  zolapp,
);
