import { type Member } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type Action as StoreAction } from '#/runtime/store';

export interface State {
  member: Member | null;
}
type Action = StoreAction<State>;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { reportRefusal, request, signedInMember, singleFlight, toast } = pageActions(context);

  const onCreateState = (): State => ({ member: null });

  async function onShow({ commit }: Action) {
    const member = await signedInMember('加载异常,返回上一页');
    if (member) commit('setState', { 'state.member': member });
  }

  const save = singleFlight(
    async ({ state: { member }, commit }: Action, { data: virtual_play }: ActionPayload<boolean>) => {
      if (!member) return;
      const show = (value: boolean) => commit('setState', { 'state.member.data.virtual_play': value });
      show(virtual_play);
      const reply = await request('member.update', { id: member.id, formData: { virtual_play } });
      if (reportRefusal(reply)) show(!virtual_play);
      else toast(virtual_play ? '虚拟体验已开启' : '虚拟体验已关闭');
    },
  );

  return { actions: { onCreateState, onShow, func2: save } };
}
