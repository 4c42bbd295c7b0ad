/*
 * Lists audio clips and lets them be recorded, renamed, played, sorted and deleted. The mode picks
 * one of two lists: in preview the rows can be swiped and tapped, in edit they can be dragged and
 * some of them ticked. Handlers get a clip's id through eventData, and the state they share
 * decides which sheet is open. The sheets stand outside DeviceView, so they don't depend on what
 * it shows.
 */
import { useEffect } from 'react';

import { BarText, BottomSheet, EmptyView, FieldSheet, PageFrame, Tick } from '#/components';
import { DeviceView } from '#/components/DevicePage';
import { DragSortGrid } from '#/components/DragSortGrid';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { PivoracImage, ScrollView, Text, View, ViewFor } from '#/kit/elements';
import { useInView } from '#/kit/inView';
import { createPage } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { RecordingSheet } from './RecordingSheet';
import { type ListedClip } from './state';
import { createStyles, type Page } from './styles';
import { SwipeActionRow } from './SwipeActionRow';

/** Only the names of the system's own clips are texts of the app. */
const nameOf = ({ data }: ListedClip, t: Page['t']) =>
  data.type === 'system' ? t(data.display_name) : data.display_name;

/**
 * The edit and the cancel text are both bound to func5, so a change to it touches entering and
 * leaving edit mode alike.
 */
const Modes = ({ state, t, bind }: Page) =>
  state.mode === 'preview' ? (
    <BarText text={t('编辑')} onClick={bind('View9:onClick:func5:')} />
  ) : (
    <>
      <BarText text={t('删除')} color={colors.red} onClick={bind('View10:onClick:func7:')} />
      <BarText text={t('取消')} color={colors.caption} onClick={bind('View11:onClick:func5:')} />
    </>
  );

/**
 * Used by both lists, so a clip looks the same in either mode. It returns a fragment, which makes
 * icon and name direct children of the caller's row and lets the name share that row's space with
 * a tick or a drag handle.
 */
const Clip = ({ page: { s, t }, clip }: { page: Page; clip: ListedClip }) => (
  <>
    <PivoracImage src={clip.data.icon} fop="e,40,40" style={s.icon} />
    <Text numberOfLines={1} style={s.name}>
      {nameOf(clip, t)}
    </Text>
  </>
);

/**
 * Clips of type customer get a tick and the others don't, though all of them can be dragged. The
 * label of the tick uses display_name as it is, since names of this type aren't translated.
 */
function SortedClips(page: Page) {
  const { state, s, t, bind } = page;
  return (
    <DragSortGrid
      items={state.audio_list}
      itemHeight={43}
      contentStyle={s.list}
      onDragRelease={bind('LumappCloud10:onDragRelease:func18:')}
    >
      {(clip) => (
        <View style={s.clip}>
          <Clip page={page} clip={clip} />
          {clip.data.type === 'customer' && (
            <Tick
              value={clip.is_select}
              style={s.tick}
              accessibilityLabel={`${t('选择')} ${clip.data.display_name}`}
              onChange={bind('LumappCloud9:input:func6:', { eventData: clip.id })}
            />
          )}
          <PivoracImage src="drag" style={s.drag} />
        </View>
      )}
    </DragSortGrid>
  );
}

/**
 * The label of the swiped button includes the clip's name; with the bare word a screen reader
 * would say the same for every row.
 */
function Clips(page: Page) {
  const { state, s, t, pm, bind } = page;
  // Returns before the ScrollView, so the empty view isn't laid out with the list's content style.
  if (!state.audio_list.length) return <EmptyView text={t('暂无音效')} />;
  return (
    <ScrollView contentStyle={s.list}>
      <ViewFor id="ViewFor1" each={() => state.audio_list}>
        {(clip) => (
          <SwipeActionRow
            offset={pm(55)}
            action={
              <View
                style={s.swipedDelete}
                accessibilityLabel={`${t('删除')} ${nameOf(clip, t)}`}
                onClick={bind('View31:onClick:func17:', { eventData: clip.id })}
              >
                <Text style={s.swipedDeleteText}>{t('删除')}</Text>
              </View>
            }
          >
            <View style={s.clip} onClick={bind('View32:onClick:func20:', { eventData: clip.id })}>
              <Clip page={page} clip={clip} />
            </View>
          </SwipeActionRow>
        )}
      </ViewFor>
    </ScrollView>
  );
}

/**
 * Needs both editPop and a clip to be visible, so a flag left set without a clip opens nothing.
 * For a system clip the rename text is drawn as idle, but its row stays bound and func21 is still
 * called.
 */
function ClipSheet({ state, s, t, bind }: Page) {
  const { currentItem, playing } = state;
  // A missing clip or duration counts as 0 and hides the figure. 2.6 is shown as 3s, while 0.4
  // rounds to 0 and is hidden too.
  const seconds = Math.round(currentItem?.data.duration ?? 0);
  return (
    <BottomSheet visible={state.editPop && currentItem !== null} onCancel={bind('View48:onClick:closeClip:')}>
      <View style={s.choice} onClick={bind('View45:onClick:func21:')}>
        <Text style={[s.choiceText, currentItem?.data.type === 'system' && s.idle]}>{t('重命名')}</Text>
      </View>
      <View style={s.choice} onClick={bind('View47:onClick:func22:')}>
        <Text style={s.choiceText}>{t('试听')}</Text>
        {playing && (
          <>
            <PivoracImage src="sound-wave" color={colors.caption} style={s.wave} />
            {seconds > 0 && <Text style={s.playing}>{seconds}s</Text>}
          </>
        )}
      </View>
      <View style={s.choice} onClick={bind('View48:onClick:closeClip:')}>
        <Text style={s.choiceText}>{t('取消')}</Text>
      </View>
    </BottomSheet>
  );
}

/** Also a page that opens over this one silences it. */
function Silence({ bind }: Page) {
  const isInView = useInView();
  // Is a dependency of the effect below: a new function on each render would call it again with
  // every redraw while the page is covered.
  const silence = bind('Silence:onCover:onHide:');
  useEffect(() => {
    if (!isInView) void silence();
  }, [isInView, silence]);
  // Draws nothing; as a component of its own it keeps the redraws that useInView causes away from
  // the rest of the page.
  return null;
}

/**
 * The name being typed lives in formData and not in the sheet, so typing, clearing and confirming
 * work on the same text through their handlers.
 */
function Sheets(page: Page) {
  const { state, t, bind } = page;
  return (
    <>
      <RecordingSheet {...page} />
      <ClipSheet {...page} />
      <FieldSheet
        visible={state.namePop}
        title={t('命名')}
        confirmText={t('确认')}
        value={state.formData.display_name}
        placeholder={t('请输入音效名称')}
        onChange={bind('NativeInput1:onChange:func15:')}
        onClear={bind('NativeInput1:onClear:clearName:')}
        onConfirm={bind('NativeButton1:onClick:func16:')}
        onCancel={bind('NativeButton2:onClick:func14:')}
      />
      <Silence {...page} />
    </>
  );
}

export default createPage({
  pageKey: pageKey('audio'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, s, t, bind } = page;
    // ready is checked twice, because the header lies outside DeviceView: neither the mode texts
    // nor the add button show before it is set, even when the device is already there.
    return (
      <PageFrame title={t('音效编辑')} right={state.ready && <Modes {...page} />}>
        <DeviceView state={state} onRetry={bind('NoDeviceView1:onClick:onShow:')}>
          {() =>
            state.ready && (
              <>
                {state.mode === 'edit' ? <SortedClips {...page} /> : <Clips {...page} />}
                <View style={s.add} accessibilityLabel={t('录制音效')} onClick={bind('View7:onClick:func8:')}>
                  <PivoracImage src="add-round" style={s.addPicture} />
                </View>
              </>
            )
          }
        </DeviceView>
        <Sheets {...page} />
      </PageFrame>
    );
  },
});
