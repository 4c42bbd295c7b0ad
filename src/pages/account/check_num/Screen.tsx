import { pageKey } from '#/config/pages';
import { createPage } from '#/runtime/createPage';

import { numberProof } from '../numberProof/actions';
import { NumberProof } from '../numberProof/NumberProof';

/** Comes before the first password of a member who signs in by code. */
export default createPage({
  pageKey: pageKey('check_num'),
  workflowStoreOptionsFactory: numberProof('firstPassword'),
  render: (page) => <NumberProof {...page} heading={page.t('验证号码')} />,
});
