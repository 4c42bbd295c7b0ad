import { pageKey } from '#/config/pages';
import { createPage } from '#/runtime/createPage';

import { numberProof } from '../numberProof/actions';
import { NumberProof } from '../numberProof/NumberProof';

/** The way back for whoever has forgotten the password. */
export default createPage({
  pageKey: pageKey('forget_pwd'),
  workflowStoreOptionsFactory: numberProof('recovery'),
  render: (page) => <NumberProof {...page} heading={page.t('忘记密码')} />,
});
