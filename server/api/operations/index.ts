import { tableOf } from '../../functions/registry';
import { account } from './account';
import { ccode } from './ccode';
import { texts, places } from './platform';
import { aliyunOss, oss, pagestaticAdmin } from './uploads';
import { verificationCode } from './verificationCode';
import { wechatApp } from './wechatApp';
import { zolapp } from './zolapp';

/** Every operation by its path, "post/zolapp/launch". */
export const operations = tableOf(
  {
    'post/zolapp': zolapp,
    'post/wechat_app': wechatApp,
    'post/ccode': ccode,
    'get/ctransitem': texts,
    'post/ptools_lbs': places,
    'post/verification_code': verificationCode,
    'post/capi_company_account': account,
    'get/oss': oss.get,
    'post/oss': oss.post,
    'get/aliyun_oss': aliyunOss,
    'post/pagestatic_admin': pagestaticAdmin,
  },
  '/',
);
