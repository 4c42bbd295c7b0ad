import { GLOBAL_WS_EVENT } from '#/kit/events';
import { type DeviceEvent } from '#/records';
import { type PageContext } from '#/runtime/context';
import { type ActionPayload } from '#/runtime/createPage';
import { pageActions } from '#/runtime/pageActions';
import { type SocketMessage } from '#/runtime/socket';

type Message = SocketMessage<{ result?: DeviceEvent } | null>;

export interface State {
  /** The last echo of the server, as it came. */
  wsMsg: Message | null;
}

export function workflowStoreOptionsFactory(context: PageContext<State>) {
  const { reportRefusal, request } = pageActions(context);
  let stopListening = () => {};

  const onCreateState = (): State => ({ wsMsg: null });

  function onLoad() {
    stopListening = context.globalEvent.on(GLOBAL_WS_EVENT, (message: Message) => {
      if (message.data?.result?.type === 'test_ws') context.store.patch({ wsMsg: message });
    });
  }

  return {
    actions: {
      onCreateState,
      onLoad,
      onUnload: () => stopListening(),
      goToHref: (_: unknown, { context: { eventData: slug } }: ActionPayload<unknown, string>) =>
        context.app.goToPappUrl(slug),
      sendWsMsg: async () => void reportRefusal(await request('test_device.test_ws')),
    },
  };
}
