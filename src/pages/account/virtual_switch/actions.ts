import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';

import { memberPage, type MemberState } from '../member/actions';

export function workflowStoreOptionsFactory(context: PageContext<MemberState>) {
  const { singleFlight, toast } = pageActions(context);
  const { load, change } = memberPage(context, '加载异常,返回上一页');

  const save = singleFlight(async (_: unknown, { data: isOn }: ActionPayload<boolean>) => {
    if (await change('virtual_play', isOn)) toast(isOn ? '虚拟体验已开启' : '虚拟体验已关闭');
  });

  return {
    actions: {
      onCreateState: (): MemberState => ({ member: null }),
      onShow: load,
      func2: save,
    },
  };
}
