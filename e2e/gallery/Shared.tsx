import { useEffect, useState } from 'react';

import {
  BottomSheet,
  EmptyView,
  MenuRow,
  OfflineView,
  PageFrame,
  PillButton,
  SettingsCard,
  SizedToggleSwitch,
  TextField,
  ToggleSwitch,
  UploadContainer,
  WheelSheet,
} from '#/components';
import { ScrollView, Text, View } from '#/kit/elements';
import { floating } from '#/kit/floating';
import { type PageContext } from '#/runtime/context';
import { createPage } from '#/runtime/createPage';
import { AppOverlays } from '#/runtime/overlays/AppOverlays';
import {
  openSystemShare,
  previewImage,
  showLoadingSibling,
  showVideoPlayerSibling,
} from '#/runtime/overlays/requests';
import { addNetlog, updateNetlog } from '#/services/netlog';

import { QconsoleSibling } from '../../src/app/debugConsole/QconsoleSibling';
import { type Print } from './Gallery';
import { screen } from './screen';

const hours = [
  Array.from({ length: 24 }, (_, value) => ({ label: String(value).padStart(2, '0'), value })),
  Array.from({ length: 60 }, (_, value) => ({ label: String(value).padStart(2, '0'), value })),
];

function Body({ page, print }: { page: PageContext; print: Print }) {
  const [isOn, setOn] = useState(true);
  const [text, setText] = useState('');
  const [sheet, setSheet] = useState('');
  const [time, setTime] = useState([7, 30]);
  const close = () => setSheet('');
  const button = (name: string, onClick: () => unknown) => (
    <PillButton
      key={name}
      text={name}
      height={28}
      look="quiet"
      onClick={onClick}
      style={{ paddingHorizontal: 10 }}
    />
  );
  if (sheet === 'offline') return <OfflineView onRefresh={close} />;
  if (sheet === 'empty') return <EmptyView text="暂无订单" />;
  return (
    <ScrollView contentStyle={{ gap: 14, paddingVertical: 14 }}>
      <SettingsCard>
        <MenuRow label="喂食时间" value="08:00" onClick={() => setSheet('wheel')} />
        <MenuRow label="重复" value="周一至周日" onClick={() => setSheet('sheet')} />
        <MenuRow
          label="缺粮保护"
          hint="余量克数达到设定值时自动出粮"
          arrow={false}
          value={<ToggleSwitch value={isOn} bgColor="#CCCCCC" activeBgColor="#FFD355" onChange={setOn} />}
        />
        <MenuRow
          label="暂停出粮"
          arrow={false}
          value={
            <SizedToggleSwitch value={!isOn} bgColor="#E8EDF2" activeBgColor="#FFD355" size="scale(1)" />
          }
        />
      </SettingsCard>
      <SettingsCard>
        <MenuRow icon="film" label="录像下载" onClick={() => print('row')} />
      </SettingsCard>
      <SettingsCard style={{ padding: 12 }}>
        <TextField value={text} placeholder="设备名称" onChange={setText} />
      </SettingsCard>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8, padding: 14 }}>
        {button('popUp', async () => print('popUp', await page.messageBox?.popUp('是否确认删除？')))}
        {button('toastPopUp', () => page.messageBox?.toastPopUp('网络异常，请检查您的网络'))}
        {button('alert', () =>
          page.showModal({
            content: '当前设备数据加载错误',
            title: '提示',
            showCancel: false,
            styleType: 'wechat',
          }),
        )}
        {button('dialog', async () =>
          print(
            'dialog',
            await page.showModal({ content: '是否允许使用相册上传图片？', styleType: 'wechat' }),
          ),
        )}
        {button('loading', () => showLoadingSibling('加载中'))}
        {button('share', async () => print('share', await openSystemShare(true, { message: 'A cat' })))}
        {button('preview', () => previewImage({ urls: ['/a.png', '/b.png'], current: '/b.png' }))}
        {button('video', () =>
          showVideoPlayerSibling({
            src: new URL('/clip.mp4', location.href).href,
            timestamp: Date.now(),
            currentPosition: 2000,
            warm: true,
            visible: true,
          }),
        )}
        {button('console', () => {
          page.showQconsole();
          fillLogs();
        })}
        {button('offline', () => setSheet('offline'))}
        {button('empty', () => setSheet('empty'))}
        <UploadContainer zolappAccept="ActionSheet:Images" onChange={(key) => print('stored', key)}>
          <Text>upload</Text>
        </UploadContainer>
      </View>
      <PillButton text="完成" width={300} look={text ? 'strong' : 'pale'} style={{ alignSelf: 'center' }} />
      <WheelSheet
        visible={sheet === 'wheel'}
        title="喂食时间"
        range={hours}
        value={time}
        onChange={({ detail }) => setTime(detail.value)}
        onCancel={close}
        onConfirm={close}
      />
      <BottomSheet visible={sheet === 'sheet'} title="重复" onCancel={close}>
        <MenuRow label="星期一" arrow={false} />
      </BottomSheet>
    </ScrollView>
  );
}

/** As much as a busy app leaves in the debug console. */
function fillLogs() {
  const response = { objects: Array.from({ length: 1000 }, (_, id) => ({ id, data: 'x'.repeat(200) })) };
  for (let count = 0; count < 50; count++) {
    const url = `https://kestrino.local/qapi/ccode/run_ccode?action=device.list${count}`;
    const entry = addNetlog({ url, method: 'POST', headers: {}, body: { password: 'geheim' } })!;
    updateNetlog(entry, { state: 'success', status: 200, took: 12, response, responseHeaders: {} });
  }
  for (let count = 0; count < 1000; count++) console.log(`网络请求 ${count}`, response);
}

let print: Print;
const Page = createPage<Record<string, unknown>>({
  pageKey: 'gallery',
  workflowStoreOptionsFactory: () => ({ actions: {} }),
  render: ({ context }) => (
    <PageFrame title="添加喂食计划" right={<Text>编辑</Text>}>
      <Body page={context} print={print} />
    </PageFrame>
  ),
});

/** What pages share, in a page; and the overlays of the app, above the whole gallery. */
export function Shared(props: { print: Print }) {
  print = props.print;
  useEffect(() => {
    const overlays = floating.show(
      <>
        <AppOverlays />
        <QconsoleSibling />
      </>,
    );
    return overlays.destroy;
  }, []);
  return <Page {...screen} />;
}
