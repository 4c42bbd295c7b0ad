import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type Action } from '#/runtime/store';

import { memberLoader, type MemberState } from '../member/actions';

export function workflowStoreOptionsFactory(context: PageContext<MemberState>) {
  const { reportRefusal, request, singleFlight, toast } = pageActions(context);

  const save = singleFlight(
    async ({ state, commit }: Action<MemberState>, { data: virtual_play }: ActionPayload<boolean>) => {
      const show = (value: boolean) => commit('setState', { 'state.member.data.virtual_play': value });
      show(virtual_play);
      const reply = await request('member.update', { id: state.member!.id, formData: { virtual_play } });
      if (reportRefusal(reply)) show(!virtual_play);
      else toast(virtual_play ? '虚拟体验已开启' : '虚拟体验已关闭');
    },
  );

  return {
    actions: {
      onCreateState: (): MemberState => ({ member: null }),
      onShow: memberLoader(context, '加载异常,返回上一页'),
      func2: save,
    },
  };
}
