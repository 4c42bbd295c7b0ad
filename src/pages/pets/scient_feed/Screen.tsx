/*
 * Draws the form for one pet, with a daily amount above it and a sheet for typed fields. Rows lead
 * to a page of their own, to a list of choices or to the shared sheet, while the birthday row sits
 * inside a date picker. The view keeps no state of its own: bind sends events to the actions, and
 * their patches to formData, sheet and typed bring the new values back here.
 */
import { FieldSheet, MainButton, MenuRow, PageFrame, Picker, SettingsCard } from '#/components';
import { pageKey } from '#/config/pages';
import { PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { chinaDay, petTypes } from '#/records';
import { createPage } from '#/runtime/createPage';

import { isComplete, workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

const Amount = ({ state, s, t }: Page) => (
  <SettingsCard>
    <View style={s.amount}>
      <View style={s.amountHead}>
        <PivoracImage src="calculate" style={s.amountIcon} />
        <Text style={s.title}>{t('计算每日喂食量')}</Text>
      </View>
      <Text style={s.hint}>
        {t(
          '根据世界宠物营养联盟(pet nutrition alliance)和世界小动物兽医协会(wsava)建议,通过公式算出宠物每日所需的喂食量',
        )}
      </Text>
      <View style={s.grams}>
        <Text style={s.number}>{isComplete(state.formData) ? '20' : '--'}</Text>
        <Text style={s.unit}>{t('克')}</Text>
      </View>
    </View>
  </SettingsCard>
);

function Pet({ state, t, bind }: Page) {
  // The labels of breed and food come from data.name of a joined record, so a draft that holds
  // only the uuid shows an empty value. The weight defaults to 0, which then yields false instead
  // of the text "0KG".
  const {
    name,
    type,
    category_uuid__toone: breed,
    _gender_display: gender,
    birthday,
    weight = 0,
    food_category_uuid__toone: food,
  } = state.formData;
  // Without a birthday the picker starts at January 1st of the year in chinaDay's first four
  // characters, so "2024" gives "2024-01-01". The row shows a stored "2024-01-01" as 2024.01.01.
  // The type is read with an assertion, which relies on the form starting with one.
  return (
    <SettingsCard>
      <MenuRow
        label={t('头像')}
        placeholder={t('选择头像')}
        onClick={bind('View1:onClick:func3:', { eventData: 'edit_nickname' })}
      />
      <MenuRow
        label={t('昵称')}
        value={name}
        placeholder={t('填写昵称')}
        onClick={bind('View2:onClick:func7:', { eventData: 'name' })}
      />
      <MenuRow label={t('类型')} value={t(petTypes[type!])} onClick={bind('View3:onClick:func10:')} />
      <MenuRow
        label={t('品种')}
        value={t(breed?.data.name ?? '')}
        placeholder={t('选择品种')}
        onClick={bind('View4:onClick:func3:', { eventData: 'edit_breed' })}
      />
      <MenuRow
        label={t('性别')}
        value={t(gender ?? '')}
        placeholder={t('选择性别')}
        onClick={bind('View5:onClick:func13:')}
      />
      <Picker
        mode="date"
        value={birthday ?? `${chinaDay().slice(0, 4)}-01-01`}
        accessibilityLabel={t('生日')}
        confirmText={t('保存')}
        onChange={bind('PickerView1:input:func17:')}
      >
        <MenuRow label={t('生日')} value={birthday?.replaceAll('-', '.')} placeholder={t('选择生日')} />
      </Picker>
      <MenuRow
        label={t('体重')}
        value={weight > 0 && `${weight}${t('KG')}`}
        placeholder={t('填写体重')}
        onClick={bind('View7:onClick:func7:', { eventData: 'weight' })}
      />
      <MenuRow
        label={t('选择宠物粮')}
        value={t(food?.data.name ?? '')}
        placeholder={t('选择宠物粮', 'ask')}
        onClick={bind('View8:onClick:func3:', { eventData: 'edit_petfood' })}
      />
    </SettingsCard>
  );
}

export default createPage({
  pageKey: pageKey('scient_feed'),
  createStyles,
  workflowStoreOptionsFactory,
  // The parts get the whole page object, so they share one state, one set of styles and one bind
  // with the frame around them.
  render: (page) => {
    const { state, s, t, bind } = page;
    // One sheet serves two fields, so its title, input type and length limit hang on this flag.
    // While the sheet is closed the flag is false, and the hidden sheet takes the settings of the
    // weight. Its limit of 4 characters leaves room for 12.5.
    const isName = state.sheet === 'name';
    // The button keeps its handler while it is dimmed; the action checks isComplete itself, so a
    // press on an incomplete form opens nothing.
    return (
      <PageFrame title={t('科学喂养方式')}>
        <ScrollView contentStyle={s.content}>
          <Amount {...page} />
          <View style={s.heading}>
            <Text style={s.title}>{t('创建宠物')}</Text>
            <Text style={s.existingText}>{t('选择已有宠物')}</Text>
          </View>
          <Pet {...page} />
          <MainButton
            text={t('生成喂食方案')}
            style={[s.propose, !isComplete(state.formData) && s.idle]}
            onClick={bind('NativeButton1:onClick:func22:')}
          />
        </ScrollView>
        <FieldSheet
          visible={state.sheet !== null}
          title={t(isName ? '昵称' : '体重(KG)')}
          type={isName ? 'text' : 'number'}
          maxLength={isName ? 7 : 4}
          value={state.typed}
          confirmText={t('确认')}
          onChange={bind('NativeInput1:onChange:func9:')}
          onClear={bind('View30:onClick:clearTyped:')}
          onConfirm={bind('NativeButton2:onClick:applySheet:')}
          onCancel={bind('NativeButton3:onClick:func8:')}
        />
      </PageFrame>
    );
  },
});
