/*
 * Supplies the shared highlight actions with the videos of the signed-in member, unfinished ones
 * included. Showing the page forgets a former member, checks network and login, shows the stored
 * videos if nothing is loaded yet, and then loads from the server. A successful load of today is
 * stored again for the next start.
 */
import { chinaDay, type Member, type Reply, type Video } from '#/records';
import { TABS_OUTDATED } from '#/runtime/accountChange';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type StoreAction } from '#/runtime/store';

import { highlightActions, type HighlightState, highlightState, type Source } from '../highlights';

export interface State extends HighlightState {
  member: Member | null;
  netConnectFlag: boolean;
}
type Action = StoreAction<State>;

/** Today's first videos, as they were last seen: they show before the server has answered. */
const LAST_SEEN = 'tapbar-video-list';
interface LastSeen {
  day: string;
  items: Video[];
}
/**
 * As many as one page of the list in `highlights.ts`.
 */
const KEPT = 15;

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { confirm, hasNetwork, reportRefusal, request, toast, withLoading } = pageActions(context);
  const highlights = highlightActions(context, 'tabbar', findMember);

  const onCreateState = (): State => ({ ...highlightState(), member: null, netConnectFlag: true });

  async function findMember(): Promise<Reply<Source>> {
    const { state, patch } = context.store;
    if (!state.member) {
      const reply = await request('member.get_create_member');
      if (reply.status === 'error') return reply;
      patch({ member: reply.object });
    }
    // `state` was taken before the patch and is read after it, so it has to be the live store
    // object and not a snapshot. Other functions here rely on the same.
    const owner = { member_uuid: state.member!.uuid };
    const states = ['uploading', 'to_comment', 'commenting', 'finish'];
    return { owner, filters: { data__member_uuid: owner.member_uuid, data__state__in: states } };
  }

  /** Somebody else may have signed in. */
  function forgetFormerMember({ patch }: Action) {
    if (!context.getGlobalLocals(TABS_OUTDATED)) return;
    // Cleared at once, so that the next show does not throw the new member's list away.
    context.setGlobalLocals(TABS_OUTDATED, null);
    // `netConnectFlag` is left out, as `onShow` sets it right afterwards.
    const { items, ready, date, aggs, member } = onCreateState();
    patch({
      items,
      ready,
      date,
      aggs,
      member,
    });
  }

  async function showLastSeen({ state, patch }: Action) {
    const last = await context.getStorage<LastSeen>(LAST_SEEN);
    // Reading the storage takes time, so `ready` is checked again: a list that arrived meanwhile
    // must not be replaced by older videos. Videos stored yesterday fail the comparison of days
    // and stay hidden.
    if (!state.ready && last?.day === state.date) {
      patch({ items: last.items, ready: true });
    }
  }

  /** Without a network, a view that offers to try again takes the page's place. */
  async function checkNetwork({ state, patch }: Action): Promise<boolean> {
    patch({ netConnectFlag: await hasNetwork() });
    return state.netConnectFlag;
  }

  async function onShow(action: Action) {
    const { state } = action;
    forgetFormerMember(action);
    // The order matters: login is tried after the network is known to be there, and without either
    // nothing is loaded.
    if (!(await checkNetwork(action)) || !(await context.app.wxLogin())) return;
    if (!state.ready) await showLastSeen(action);
    await highlights.load();
    // After a failure, or while another day is chosen, the stored videos stay as they were.
    if (state.ready && !state.failure && state.date === chinaDay()) {
      await context.setStorage(LAST_SEEN, { day: state.date, items: state.items.slice(0, KEPT) });
    }
  }

  // What a tap does depends on the state: `finish` plays, `to_comment` offers to submit the video,
  // and the others reload first, since the video may have been finished since the list was loaded.
  async function open(_: Action, { context: { eventData: video } }: ActionPayload<unknown, Video>) {
    if (video.data.state === 'finish') return highlights.play(video);
    if (video.data.state !== 'to_comment') {
      await withLoading(highlights.reload);
      const { items, failure } = context.store.state;
      // The tapped object is from the old list, so its successor is looked up by uuid. It may be
      // missing, and then counts as not finished.
      const latest = items.find(({ uuid }) => uuid === video.uuid);
      if (latest?.data.state === 'finish') return highlights.play(latest);
      // Why it could not be looked up has been told.
      return failure ? undefined : toast('视频生成中');
    }
    if (!(await confirm('请确认是否提交生成此视频'))) return;
    if (reportRefusal(await request('comment.aicheck_all_frame', { video_uuid: video.uuid }))) return;
    toast('提交成功');
    await highlights.reload();
  }

  async function toggleFavourite(action: Action, payload: ActionPayload<unknown, Video>) {
    if (await checkNetwork(action)) await highlights.shared.func3(action, payload);
  }

  // `func3` has to come after the spread to replace the shared one, which `toggleFavourite` still
  // calls once the network is there.
  return {
    actions: {
      onCreateState,
      onShow,
      netOkToLoadData: onShow,
      ...highlights.shared,
      func3: toggleFavourite,
      func20: open,
    },
  };
}
