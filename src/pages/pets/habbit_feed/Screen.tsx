/*
 * Shows the weight of one bowl and, once bowls have been added up, their total, with buttons that
 * hand the amount on as that of a meal or of a day. Presses go through bind to the actions, and
 * the state they change decides what is drawn. While the total is 0 a single button starts the
 * sum; afterwards the same action continues it beside the total.
 */
import { BarText, MainButton, PageFrame, PillButton } from '#/components';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { createPage, type ViewOf } from '#/runtime/createPage';

import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

function Readings({ state, s, t, bind }: ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>) {
  // Both buttons share this handler: with a weight of 60 the first press takes the total from 0 to
  // 60 and so swaps the layout, the next makes it 120.
  const add = bind('NativeButton1:onClick:func1:');
  // A plain function that returns a fragment, so its three texts become direct children of the row
  // and take its gap.
  const reading = (label: string, grams: number) => (
    <>
      <Text style={s.text}>{t(label)}</Text>
      <Text style={s.grams}>{grams}</Text>
      <Text style={s.text}>{t('克')}</Text>
    </>
  );
  return (
    <>
      <View style={s.reading}>{reading('称重碗内宠物粮', state.weight)}</View>
      {state.total_weight ? (
        <>
          <View style={s.reading}>
            {reading('目前统计总量', state.total_weight)}
            <PillButton text={t('继续添加')} width={80} height={28} style={s.more} onClick={add} />
          </View>
          <View style={s.tip}>
            <PivoracImage src="tip" style={s.tipPicture} />
            <Text style={s.tipText}>
              {t('碗内宠物粮满时，点击继续添加后，将碗内宠物粮取出。继续装入新的宠物粮，统计总量会继续增加')}
            </Text>
          </View>
        </>
      ) : (
        <PillButton text={t('装不下了')} width={100} height={32} onClick={add} />
      )}
    </>
  );
}

export default createPage({
  pageKey: pageKey('habbit_feed'),
  createStyles,
  workflowStoreOptionsFactory,
  // The two foot buttons run one action and differ only in eventData, which becomes the mode of
  // the habit.
  render: (page) => {
    const { s, t, bind } = page;
    return (
      <PageFrame
        title={t('喂食习惯模式')}
        foot={
          <>
            <MainButton
              text={t('设置为一顿的喂食量')}
              onClick={bind('NativeButton3:onClick:func2:', { eventData: 'meal' })}
            />
            <MainButton
              text={t('设置为一天的喂食量')}
              onClick={bind('NativeButton4:onClick:func2:', { eventData: 'day' })}
            />
          </>
        }
        backgroundColor={colors.card}
        right={<BarText text={t('重置数值')} color={colors.caption} onClick={bind('View2:onClick:func3:')} />}
      >
        <ScrollView contentStyle={s.content}>
          <Text style={s.instruction}>{t('将宠物粮按照喂食习惯 倒入称重碗内')}</Text>
          <PivoracImage src="bowl-pour" style={s.picture} />
          <Readings {...page} />
        </ScrollView>
      </PageFrame>
    );
  },
});
