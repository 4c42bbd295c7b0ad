import { forMembers, type Functions, listOf, recordOf, Refusal, text, textUpTo } from '../base/registry';
import { accountDeletions, feedback } from '../records';

const MAX_PICTURES = 3;
const MAX_LETTERS = 400;

const feedbackForm = { content: text, mobile: text, images: listOf(text) };

/** What members write to the maker. */
export const supportFunctions = {
  'auto_group_feedback.create': forMembers(
    { formData: recordOf(feedbackForm) },
    ({ formData }, { member }) => {
      const { content, images, mobile } = formData;
      if (!content || !mobile || content.length > MAX_LETTERS || images.length > MAX_PICTURES)
        throw new Refusal('反馈内容有误');
      const { siteuser_id } = member.data;
      feedback.create({ content, images, mobile, member_uuid: member.uuid, siteuser_id });
    },
  ),

  /** Files the request; people decide about it. */
  'accountdelete_admin.create': forMembers({ remark: textUpTo(2000) }, ({ remark }, { siteuser }) => {
    if (accountDeletions.find(({ data }) => data.siteuser_id === siteuser.id && data.state === 'todo'))
      throw new Refusal('您已提交过注销申请，请等待处理');
    accountDeletions.create({ remark, siteuser_id: siteuser.id, state: 'todo' });
  }),
} satisfies Functions;
