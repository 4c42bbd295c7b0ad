import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';

import { EmptyView, NoDeviceView, OfflineView, PageFrame, PillButton, StatusBarSpacer } from '#/components';
import { LongWait } from '#/components/LongWait';
import { pageKey } from '#/config/pages';
import {
  NativeButton,
  NativeEventProxy,
  PivoracImage,
  ScrollView,
  Text,
  View,
  ViewFor,
} from '#/kit/elements';
import { NAMELESS } from '#/records';
import { createPage, useCurrentPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';
import { deviceCard } from './DeviceCard';
import { EditBar, RenameSheet } from './Editing';
import { Guide } from './Guide';
import { type State } from './state';

/** The tab bar makes room while this is rendered, and the page in front. */
function NoTabBar() {
  const page = useCurrentPage()!;
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return;
    page.hideTabBar();
    return page.showTabBar;
  }, [page, isFocused]);
  return null;
}

const hasUnread = ({ messageInfo }: State) => Object.values(messageInfo?.count_aggs ?? {}).some(Boolean);

function PreviewHeader({ state, s, t, bind }: Page) {
  const name = state.siteuser_id ? state.member?.data.nickname || NAMELESS : t('访客');
  return (
    <View style={s.header}>
      <Text numberOfLines={1} style={s.greeting}>
        {t('你好，')}
        {state.ready && name}
      </Text>
      <NativeButton style={s.entry} onClick={bind('View2:onClick:func9:', { eventData: 'mwssage_center' })}>
        <View>
          <PivoracImage src="message" style={s.entryIcon} />
          {hasUnread(state) && <View style={s.dot} testID="unread" />}
        </View>
        <Text style={s.entryText}>{t('消息')}</Text>
      </NativeButton>
      <View style={s.entryRule} />
      <NativeButton
        style={[s.entry, s.lastEntry]}
        onClick={bind('View3:onClick:func9:', { eventData: 'device_model_list' })}
      >
        <PivoracImage src="add-device" style={s.entryIcon} />
        <Text style={s.entryText}>{t('设备')}</Text>
      </NativeButton>
    </View>
  );
}

const EditHeader = ({ s, t, bind }: Page) => (
  <View style={s.header}>
    <Text style={[s.heading, s.title]}>{t('选择设备')}</Text>
    <NativeButton
      style={[s.entry, s.lastEntry]}
      accessibilityLabel={t('关闭')}
      onClick={bind('View41:onClick:func19:')}
    >
      <PivoracImage src="close" style={s.entryIcon} />
    </NativeButton>
  </View>
);

function Devices(page: Page) {
  const { state, s, t, bind } = page;
  if (!state.ready) {
    return (
      <View style={s.empty}>
        {state.isRefused ? (
          <NoDeviceView onRefresh={bind('View111:onClick:haveNetClickUpload:')} />
        ) : (
          <LongWait />
        )}
      </View>
    );
  }
  if (!state.siteuser_id) {
    return (
      <PillButton
        text={t('登录查看我的设备')}
        width={200}
        style={s.signIn}
        onClick={bind('View48:onClick:func10:')}
      />
    );
  }
  if (!state.deviceItems.length) {
    return (
      <View style={s.empty} onClick={bind('View47:onClick:func9:', { eventData: 'device_category' })}>
        <EmptyView pictureWidth={90} pictureHeight={90} text={t('当前还没有任何设备，点击前往添加')} />
      </View>
    );
  }
  return (
    <ViewFor id="ViewFor1" each={() => state.deviceItems}>
      {(item) => deviceCard({ page, item })}
    </ViewFor>
  );
}

function Home(page: Page) {
  const { state, s, t } = page;
  const isEditing = state.displayMode === 'edit';
  return (
    <View style={s.page}>
      <View style={s.backdrop}>
        {/* Never seen here. A browser gets it while it can, after all else: not once the network is down. */}
        {!!state.systemConfig && <PivoracImage src="no-network" style={[s.background, s.unseen]} />}
        <PivoracImage src="page-background" style={s.background} />
      </View>
      <StatusBarSpacer />
      {isEditing ? <EditHeader {...page} /> : <PreviewHeader {...page} />}
      <ScrollView showScrollbar style={s.page} contentStyle={[s.list, isEditing && s.listInEditMode]}>
        <Text style={s.heading}>{t('全部设备')}</Text>
        <Devices {...page} />
      </ScrollView>
      {isEditing && <EditBar {...page} />}
      {!!state.currentItem && <RenameSheet {...page} />}
    </View>
  );
}

function Front(page: Page) {
  const { state, bind } = page;
  if (state.showGuide) return <Guide {...page} />;
  if (state.netConnectFlag) return <Home {...page} />;
  return <OfflineView onRefresh={bind('View111:onClick:haveNetClickUpload:')} />;
}

export default createPage({
  pageKey: pageKey('index'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, bind } = page;
    const isEditing = state.displayMode === 'edit';
    return (
      <PageFrame onBackKey={isEditing ? bind('Page:onBackKey:func19:') : undefined}>
        <Front {...page} />
        {(isEditing || state.showGuide) && <NoTabBar />}
        <NativeEventProxy
          eventName="XgPush.addOnReceiveNotificationResponseListener"
          onChange={bind('NativeEventProxy1:onChange:func12:')}
        />
        <NativeEventProxy
          eventName="XgPush.addXgPushClickActionListener"
          onChange={bind('NativeEventProxy2:onChange:func65:')}
        />
      </PageFrame>
    );
  },
});
