/*
 * Shows a month of eating for one pet or for all: tabs for the pets, a chart with the average, and
 * the meals by day. The body is drawn inside `DeviceView` once `state.ready` holds, and a retry
 * runs `onShow` again. The month wheels have a state of their own: turning them changes
 * `monthValue`, while `selectMonth`, which the chart goes by, follows only when they are
 * confirmed.
 */
import { PageFrame, PosterTile, WheelSheet } from '#/components';
import { DeviceView } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { type Eating, monthAndDay, weekdayOf, WHOLE_WEEKDAYS } from '#/records';
import { createPage } from '#/runtime/createPage';

import { byDay } from '../days';
import { monthRange, type PetTab, workflowStoreOptionsFactory } from './actions';
import { Chart } from './Chart';
import { createStyles, type Page } from './styles';

/**
 * `null` is a string here, a uuid like `all`, and not a missing value. Only the chosen tab shows
 * its name in writing; the others carry it as their accessibility label.
 */
function Pets({ state, s, t, bind }: Page) {
  /** Only the tabs beside the pets have names of the app. */
  const nameOf = ({ uuid, data: { name } }: PetTab) => (['all', 'null'].includes(uuid) ? t(name) : name);
  return (
    <ScrollView scrollX style={s.pets} contentStyle={s.petsContent}>
      {state.pets.map((pet) => {
        const isChosen = pet.uuid === state.select_pet;
        return (
          <View
            key={pet.uuid}
            accessibilityRole="tab"
            accessibilityLabel={nameOf(pet)}
            accessibilityState={{ selected: isChosen }}
            style={[s.pet, isChosen && s.petChosen]}
            onClick={bind('View9:onClick:selectPet:', { eventData: pet.uuid })}
          >
            <PivoracImage
              src={pet.data.image}
              fop="e,80,80"
              style={[s.petPicture, isChosen && s.petPictureChosen]}
            />
            {isChosen && (
              <Text numberOfLines={1} style={s.petName}>
                {nameOf(pet)}
              </Text>
            )}
          </View>
        );
      })}
    </ScrollView>
  );
}

/**
 * The `key` of the chart joins month and pet, so a change of either mounts a new chart and forgets
 * the tapped point. While `month` is null, the average is a dash and the chart gets an empty list.
 * For `2027-03` the text to translate is `03月`, with its zero.
 */
function Month({ state: { month, selectMonth, select_pet }, s, t, bind }: Page) {
  return (
    <View style={s.month}>
      <View style={s.monthHead}>
        <View style={s.monthButton} onClick={bind('View20:onClick:openMonthPicker:')}>
          <Text style={s.monthName}>{t(`${selectMonth.slice(5)}月`, 'full')}</Text>
          <PivoracImage src="drop-down" style={s.monthArrow} />
        </View>
        <View>
          <Text style={s.average}>{`${month?.avg ?? '–'}${t('克')}`}</Text>
          <Text style={s.averageLabel}>{t('本月平均进食')}</Text>
        </View>
      </View>
      <Chart key={`${selectMonth} ${select_pet}`} points={month?.group ?? []} />
    </View>
  );
}

/**
 * The video and the pet of a meal can be missing, so the poster and the picture have defaults. For
 * the pet, `||` also replaces an empty text, which `??` would let through.
 */
function Meal({ page: { s, t, bind }, meal }: { page: Page; meal: Eating }) {
  const { video_uuid__toone: video, pet_uuid__toone: pet, start_time } = meal.data;
  const weight = `${meal.data.weight ?? 0}${t('克')}`;
  return (
    <PosterTile
      poster={video?.data.poster ?? 'poster-default'}
      duration={video?.data.duration}
      width={145}
      accessibilityLabel={`${start_time.slice(11, 16)} ${weight}`}
      onClick={bind('View31:onClick:openEatRecord:', { eventData: video?.uuid ?? '' })}
    >
      <View style={s.grams}>
        <PivoracImage src={pet?.data.image || 'pet-unknown'} fop="e,60,60" style={s.eater} />
        <Text style={s.gramsText}>{weight}</Text>
      </View>
    </PosterTile>
  );
}

/**
 * `weekdayOf` has to count from 1, since 1 is taken off to get the index. The `!` only satisfies
 * the type check: a number outside the list would hand `t` undefined.
 */
const Log = (page: Page) => (
  <>
    <Text style={page.s.heading}>{page.t('进食日志')}</Text>
    {byDay(page.state.eatings, ({ data }) => data.start_time).map(({ day, items }) => (
      <View key={day}>
        <Text style={page.s.day}>
          {`${monthAndDay(day, page.t)}  ${page.t(WHOLE_WEEKDAYS[weekdayOf(day) - 1]!)}`}
        </Text>
        <View style={page.s.meals}>
          {items.map((meal) => (
            <Meal key={meal.id} page={page} meal={meal} />
          ))}
        </View>
      </View>
    ))}
  </>
);

export default createPage({
  pageKey: pageKey('more_data'),
  createStyles,
  workflowStoreOptionsFactory,
  // The body is passed as a function, so its elements are not created before `DeviceView` calls
  // it. The sheet stands beside it and gets a new range at each render, because the months on
  // offer depend on the year in `monthValue`.
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <PageFrame title={t('更多数据')}>
        <DeviceView state={state} onRetry={bind('NativeButton3:onClick:onShow:')}>
          {() =>
            state.ready && (
              <>
                <Pets {...page} />
                <ScrollView showScrollbar style={s.data} contentStyle={s.content}>
                  <Month {...page} />
                  <Log {...page} />
                </ScrollView>
              </>
            )
          }
        </DeviceView>
        <WheelSheet
          visible={state.monthPop}
          title={t('月份选择')}
          confirmText={t('确定')}
          range={monthRange(state.monthValue)}
          names={[t('年'), t('月')]}
          value={state.monthValue}
          onChange={bind('PickerView1:input:handleMonthPickerChange:')}
          onConfirm={bind('NativeButton1:onClick:confirmMonth:')}
          onCancel={bind('NativeButton2:onClick:closeMonthPicker:')}
        />
      </PageFrame>
    );
  },
});
