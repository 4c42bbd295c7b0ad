import { type ValueEvent } from '#/kit/elements';
import { nameLetters } from '#/kit/formatters';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { memberPage, type MemberState } from '../member/actions';

export interface State extends MemberState {
  formData: { nickname: string };
}
type Action = StoreAction<State>;

const MAX_LETTERS = 7;
/** A pause in typing, after which the text is put right. */
const PAUSE_MS = 800;

const allowed = (nickname: string) => nameLetters(nickname).slice(0, MAX_LETTERS);

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { checkNetStatus, goBack, reportRefusal, request, set, singleFlight, toast, withLoading } =
    pageActions(context);
  const { load } = memberPage(context, '用户未登录');
  let pause: ReturnType<typeof setTimeout>;

  const onCreateState = (): State => ({ member: null, formData: { nickname: '' } });

  async function onShow({ state, commit }: Action) {
    // Later shows keep what was typed meanwhile.
    if (state.member) return;
    const member = await load();
    if (member) commit('setState', { 'state.formData.nickname': member.data.nickname });
  }

  /** Takes away what a nickname can't have, and says so. */
  function putRight({ state, commit }: Action): void {
    const { nickname } = state.formData;
    if (nameLetters(nickname) !== nickname) toast('只能输入汉字、英文和数字');
    else if (nickname.length >= MAX_LETTERS) toast('昵称不超过7个字符');
    commit('setState', { 'state.formData.nickname': allowed(nickname) });
  }

  function setNickname(action: Action, { data }: ActionPayload<ValueEvent<string>>) {
    action.commit('setState', { 'state.formData.nickname': data.detail.value });
    clearTimeout(pause);
    pause = setTimeout(() => context.isAlive && putRight(action), PAUSE_MS);
  }

  const save = singleFlight(async (action: Action) => {
    const { member, formData } = action.state;
    clearTimeout(pause);
    // Whoever is quicker than the pause sees first what becomes of the text.
    if (allowed(formData.nickname) !== formData.nickname) return putRight(action);
    if (!member || !formData.nickname || !(await checkNetStatus())) return;
    const reply = await withLoading(() => request('member.update', { id: member.id, formData }));
    if (reportRefusal(reply)) return;
    toast('保存成功');
    goBack();
  });

  return {
    actions: {
      onCreateState,
      onShow,
      onUnload: () => clearTimeout(pause),
      func1: setNickname,
      func2: save,
      func3: set({ 'state.formData.nickname': '' }),
    },
  };
}
