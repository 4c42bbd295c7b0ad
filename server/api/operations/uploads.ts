/*
 * Hands out upload forms for three object stores and later confirms what arrived. For each form
 * makeForm gives a key and the signed fields, which every provider's answer arranges in its own
 * shape. The phone then posts the file to the store's upload route. For cos and qiniu it comes
 * back with the form's id to fetch the stored file, whereas aliyun_oss gets no id and has no
 * confirming call here.
 */
import { storedFileAnswer } from '../../base/files';
import { type Group, maybe, number, oneOf, record, Refusal, text } from '../../base/registry';
import { type Phone } from '../installations';
import { forPhones } from '../phones';
import { makeForm, takeArrived } from '../stores';

/**
 * Shared by both confirming operations. The form is looked up together with the phone's
 * installation id, and if that yields no file the phone is told that its form has expired.
 */
function confirmed(formId: number, phone: Phone) {
  const file = takeArrived(formId, phone.installationId);
  if (!file) throw new Refusal('上传凭证已失效');
  return { object: storedFileAnswer(file, phone.origin) };
}

const signedForPost = ['policy', 'q-ak', 'q-key-time', 'q-signature'];

export const uploads: Group = {
  'get/oss/create_upload_config': forPhones(
    { provider: oneOf('cos', 'cos_public'), filename: text },
    ({ filename }, { installationId, origin }) => {
      // Used twice, so that the algorithm the form was made with and the one the phone posts stay
      // the same.
      const fixed = { 'q-sign-algorithm': 'sha1' };
      const { id, key, fields } = makeForm('cos', filename, installationId, signedForPost, {
        ...fixed,
        success_action_status: '200',
      });
      const post_form = { ...fixed, ...fields };
      return { object: { config: { url: `${origin}/upload/cos`, key, post_form }, pagestatic: { id } } };
    },
  ),
  'post/oss/after_upload': forPhones({ pagestatic_id: number }, ({ pagestatic_id }, phone) =>
    confirmed(pagestatic_id, phone),
  ),

  'get/aliyun_oss/create_upload_config': forPhones(
    { provider: oneOf('aliyun_oss'), filename: text },
    ({ filename }, { installationId, origin }) => {
      const secrets = ['OSSAccessKeyId', 'policy', 'signature', 'callback'];
      const { key, fields } = makeForm('aliyun_oss', filename, installationId, secrets);
      return { object: { config: { url: `${origin}/upload/aliyun_oss`, key, ...fields } } };
    },
  ),

  'post/pagestatic_admin/create_with_token': forPhones(
    { filename: text, bucket: maybe(text) },
    ({ filename }, { installationId }) => {
      // Only the token is passed on from the fields, under the name _token.
      const { id, key, fields } = makeForm('qiniu', filename, installationId, ['token']);
      return { object: { id, key, _token: fields.token } };
    },
  ),
  'post/pagestatic_admin/update_after_upload': forPhones(
    { id: number, key: text, data: record },
    ({ id }, phone) => confirmed(id, phone),
  ),
};
