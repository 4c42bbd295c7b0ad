import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

export interface State {
  formData: {
    content: string;
    /** Stored keys. */
    images: string[];
    /** Where the user would like to be called, as typed. */
    mobile: string;
  };
}
type Action = StoreAction<State>;

export const MAX_PICTURES = 3;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const {
    checkNetStatus,
    checkUploads,
    confirm,
    goBack,
    keep,
    reportRefusal,
    request,
    singleFlight,
    toast,
    withLoading,
  } = pageActions(context);

  const onCreateState = (): State => ({ formData: { content: '', images: [], mobile: '' } });

  const show = ({ commit }: Action, images: string[]) =>
    commit('setState', { 'state.formData.images': images });

  function addPicture(action: Action, { data: key }: ActionPayload<string>) {
    const { images } = action.state.formData;
    if (images.length < MAX_PICTURES) show(action, [...images, key]);
  }

  async function removePicture(action: Action, { data: position }: ActionPayload<number>) {
    const key = action.state.formData.images[position];
    if (await confirm('是否确认删除？'))
      show(
        action,
        action.state.formData.images.filter((other) => other !== key),
      );
  }

  const send = singleFlight(async ({ state: { formData } }: Action) => {
    if (!formData.content || !formData.mobile || !checkUploads() || !(await checkNetStatus())) return;
    const reply = await withLoading(async () => {
      const profile = await request('member.get_create_member');
      if (profile.status === 'error') return profile;
      const { uuid: member_uuid, data } = profile.object;
      const sender = { member_uuid, siteuser_id: data.siteuser_id };
      return request('auto_group_feedback.create', { formData: { ...formData, ...sender } });
    });
    if (reportRefusal(reply)) return;
    toast('发送成功');
    goBack();
  });

  return {
    actions: {
      onCreateState,
      onShow: checkNetStatus,
      func1: addPicture,
      func2: removePicture,
      func3: send,
      func5: keep('state.formData.content'),
      func6: keep('state.formData.mobile'),
    },
  };
}
