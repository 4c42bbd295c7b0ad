import { useEffect, useRef, useState } from 'react';

import { PageFrame } from '#/components/PageFrame';
import { getTitleByRouteName } from '#/config/pages';
import { settings } from '#/config/settings';
import { androidPermissions } from '#/platform/androidPermissions';
import { type Stop } from '#/platform/types';
import { type PageContext } from '#/runtime/context';
import { createPage } from '#/runtime/createPage';
import { openScreen } from '#/runtime/navigation';
import { getAppHeadersSync } from '#/services/api';

import { setNavbarTitle } from './titles';
import { pageSource } from './buildPage';
import { getAllGlobalLocals } from './globalLocals';
import { mediaPermissions } from './mediaPermissions';
import { onMessage, type PushMessage, type WebPageHost } from './messages';
import { hideEndless } from './overlays/stack';
import { WebPage, type WebPageHandle } from './WebPage';

const FOCUS_MS = 100;
const TOKEN = 'X-App-Token';

interface FrameProps {
  pageKey: string;
  context: PageContext<object>;
  title: string;
}

function Frame({ pageKey, context, title }: FrameProps) {
  const view = useRef<WebPageHandle>(null);
  const [appHeaders, setAppHeaders] = useState(getAppHeadersSync);
  const load = (headers: object) => pageSource(pageKey, context.query, headers);
  /** As the page was loaded; it stays while only the app around it renders anew. */
  const [source, setSource] = useState(() => load(appHeaders));
  const [reloads, setReloads] = useState(0);

  function pushMessage(message: PushMessage): void {
    if (view.current) view.current.push(JSON.stringify(message));
    else console.warn('pushMessage:error no webview');
  }

  const [stops] = useState<Stop[]>([hideEndless]);
  useEffect(() => () => stops.forEach((stop) => stop()), [stops]);

  const host: WebPageHost = {
    pageKey,
    isInFront: () => context.isInFront(),
    openScreen: (...screen) => openScreen(context._navigation!, ...screen),
    navigateBack: () => context.navigateBack(),
    forceRender: () => setSource(load(appHeaders)),
    pushMessage,
    stops,
  };

  function focus(): void {
    const current = getAppHeadersSync();
    if (current[TOKEN] === appHeaders[TOKEN]) {
      const response = { groupSlug: pageKey, globalLocals: getAllGlobalLocals() };
      pushMessage({ action: 'push:focus', response });
    } else {
      setAppHeaders(current);
      setSource(load(current));
    }
  }
  const latest = useRef(focus);
  useEffect(() => {
    latest.current = focus;
  });

  useEffect(() => {
    if (settings.useHomePermissions) void androidPermissions.request(mediaPermissions);
    view.current?.focus();
    const timer = setTimeout(() => view.current?.focus(), FOCUS_MS);
    const listeners = [
      context._navigation?.addListener('focus', () => latest.current()),
      context._navigation?.addListener('blur', () => setNavbarTitle({ key: pageKey, value: null })),
    ];
    return () => {
      clearTimeout(timer);
      listeners.forEach((stop) => stop?.());
    };
  }, [context, pageKey]);

  function restart(): void {
    console.warn('Content process terminated, reloading');
    setSource(load(appHeaders));
    setReloads((count) => count + 1);
  }

  return (
    <WebPage
      key={reloads}
      ref={view}
      source={source}
      title={title}
      onMessage={(text, sender) => void onMessage(host, text, { sender, baseUrl: source.baseUrl })}
      onGone={restart}
    />
  );
}

/** The screen of a page that the web renders, below the navigator's own header. */
export const PageScreenFactory = (pageKey: string) =>
  createPage({
    pageKey,
    workflowStoreOptionsFactory: () => ({ actions: {} }),
    render: ({ context, t }) => (
      <PageFrame>
        <Frame pageKey={pageKey} context={context} title={t(getTitleByRouteName(pageKey))} />
      </PageFrame>
    ),
  });
