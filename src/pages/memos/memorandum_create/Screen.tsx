/*
 * Draws the page on which a memo is written: a form, the sheets its rows open, and a dialog for
 * picking pets. The parts keep no state of their own; they read the page's state and send taps and
 * input back through `bind`. `popup` names the sheet that is open, while `isChoosing` shows the
 * dialog, so the dialog doesn't depend on which sheet is open. Pets pass through two lists: the
 * dialog marks its rows from `ticked`, whereas the form and the pet sheet show what `linkedPets`
 * returns.
 */
import { BottomSheet, MainButton, MenuRow, PageFrame, Picker, PillButton, SettingsCard } from '#/components';
import { pageKey } from '#/config/pages';
import { Modal, NativeInput, PivoracImage, ScrollView, Text, View } from '#/kit/elements';
import { chinaDay, chinaTime, type ListedPet, memoCycles, memoNotices } from '#/records';
import { createPage } from '#/runtime/createPage';

import { type Choice, linkedPets, workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

/**
 * Date and time are picked in place and the remark is typed in its row; the other rows send `open`
 * a name. Those names must stay equal to the ones the sheets compare `popup` with: the `field`
 * values in `options`, and 'pets'.
 */
function Form(page: Page) {
  const { state, s, t, bind } = page;
  // The time picker has a lower limit only when `start_date` is today in China; for another day it
  // is undefined. The slice takes hours and minutes: from a text like 2030-01-05T09:30:00 it gives
  // 09:30. `cycle` and `notify` are keys, and the rows show the texts that the tables hold for
  // them.
  const { start_date, start_time, cycle, notify, remark } = state.formData;
  // Two pets named Mimi and Bobo give "Mimi,Bobo"; with none linked the value is an empty text.
  const pets = linkedPets(state).map(({ data }) => data.name);
  return (
    <SettingsCard>
      <Picker
        mode="date"
        value={start_date}
        start={chinaDay()}
        accessibilityLabel={t('计划日期')}
        confirmText={t('保存')}
        onChange={bind('View4:onChange:chooseDate:')}
      >
        <MenuRow label={t('计划日期')} value={start_date} />
      </Picker>
      <Picker
        mode="time"
        value={start_time}
        start={start_date === chinaDay() ? chinaTime().slice(11, 16) : undefined}
        accessibilityLabel={t('计划时间')}
        confirmText={t('保存')}
        onChange={bind('View5:onChange:chooseTime:')}
      >
        <MenuRow label={t('计划时间')} value={start_time} placeholder={t('请选择提醒时间')} />
      </Picker>
      <MenuRow
        label={t('重复周期')}
        value={t(memoCycles[cycle])}
        onClick={bind('View6:onClick:open:', { eventData: 'cycle' })}
      />
      <MenuRow
        label={t('提前提醒')}
        value={t(memoNotices[notify])}
        onClick={bind('View7:onClick:open:', { eventData: 'notify' })}
      />
      <MenuRow
        label={t('关联宠物')}
        value={pets.join(',')}
        placeholder={t('请关联您的宠物')}
        onClick={bind('View8:onClick:open:', { eventData: 'pets' })}
      />
      <MenuRow
        label={t('备注')}
        arrow={false}
        value={
          <NativeInput
            value={remark}
            placeholder={t('最多添加20字')}
            style={s.remark}
            onChange={bind('NativeInput1:onChange:write:')}
          />
        }
      />
    </SettingsCard>
  );
}

/**
 * `picture` does more than add an image: leaving it out makes the row one of several exclusive
 * options, while a string, even an empty one, makes it a box to tick. `onClick` comes with its
 * value already bound, so the row needn't know what it stands for.
 */
interface RowProps {
  page: Page;
  text: string;
  picture?: string;
  isChosen: boolean;
  onClick: () => unknown;
}

/**
 * The role follows the use: options without a picture exclude one another and are announced as
 * radio buttons, pets can be ticked together and are checkboxes. `isChosen` drives the announced
 * state, the background and the tick, so these can't disagree.
 */
function Row({ page: { s }, text, picture, isChosen, onClick }: RowProps) {
  return (
    <View
      accessibilityRole={picture === undefined ? 'radio' : 'checkbox'}
      accessibilityState={{ checked: isChosen }}
      style={[s.row, isChosen && s.rowChosen]}
      onClick={onClick}
    >
      {picture !== undefined && <PivoracImage src={picture} fop="e,300,300" style={s.rowPicture} />}
      <Text numberOfLines={1} style={s.rowText}>
        {text}
      </Text>
      <PivoracImage src={isChosen ? 'tick-on' : 'tick-off'} style={s.tick} />
    </View>
  );
}

/**
 * `field` serves as the sheet's key, as the name compared with `popup`, and as the key into
 * `formData`. `as const` keeps it a literal type, without which `formData[field]` would not
 * type-check.
 */
const options = [
  { field: 'cycle', title: '重复周期', texts: memoCycles },
  { field: 'notify', title: '提前提醒', texts: memoNotices },
] as const;

/** A tap on an option chooses it and closes its sheet. */
function Options(page: Page) {
  const { state, t, bind } = page;
  // Cancel and confirm do the same, because a tap on a row has already sent the choice: nothing is
  // left to confirm or to undo.
  const close = bind('NativeButton4:onClick:close:');
  // Both sheets are rendered, and `popup` can match only one. `Object.entries` gives the ids as
  // strings and `===` converts nothing, so `formData` must hold strings too: a number 1 would not
  // mark the row '1'. Ids that are whole numbers come in ascending order, however the table is
  // written.
  return options.map(({ field, title, texts }) => (
    <BottomSheet
      key={field}
      visible={state.popup === field}
      title={t(title)}
      onCancel={close}
      onConfirm={close}
    >
      {Object.entries(texts).map(([id, text]) => (
        <Row
          key={id}
          page={page}
          text={t(text)}
          isChosen={id === state.formData[field]}
          onClick={bind('View30:onClick:choose:', { eventData: { [field]: id } as Choice })}
        />
      ))}
    </BottomSheet>
  ));
}

/**
 * Takes no taps. It shares the `pet` style with the adding tile in `Pets`, so a change of that
 * style affects both.
 */
const Portrait = ({ page: { s }, pet: { data } }: { page: Page; pet: ListedPet }) => (
  <View style={s.pet}>
    <PivoracImage src={data.image} fop="e,300,300" style={s.petPicture} />
    <Text numberOfLines={1} style={s.petName}>
      {data.name}
    </Text>
  </View>
);

/**
 * The linked pets stand side by side, and the tile after them opens the dialog. Pets are not
 * changed in this sheet itself, so both of its buttons just close it.
 */
function Pets(page: Page) {
  const { state, s, t, bind } = page;
  const close = bind('NativeButton5:onClick:close:');
  // The length also decides the last tile: with no pets it is a paw with a hint below, from one
  // pet on a plus sign without text.
  const pets = linkedPets(state);
  return (
    <BottomSheet visible={state.popup === 'pets'} title={t('关联宠物')} onCancel={close} onConfirm={close}>
      <ScrollView scrollX contentStyle={s.pets}>
        {pets.map((pet) => (
          <Portrait key={pet.uuid} page={page} pet={pet} />
        ))}
        <View
          style={s.pet}
          accessibilityLabel={t('选择关联宠物')}
          onClick={bind('View52:onClick:openChoice:')}
        >
          <PivoracImage src={pets.length ? 'add' : 'paw'} style={[s.petPicture, s.addPet]} />
          {!pets.length && <Text style={s.petName}>{t('请先关联宠物')}</Text>}
        </View>
      </ScrollView>
    </BottomSheet>
  );
}

/**
 * `items` may still be missing: then no rows are drawn, and the text that there are no pets stays
 * away too, since undefined is not 0. It appears only for a list known to be empty; the link to
 * create a pet is there in each case.
 */
function PetChoice(page: Page) {
  const { state, s, t, bind } = page;
  // Shared by the cancel button and the modal's own change, such as a tap on the mask. Only the
  // save button sends `savePets`.
  const close = bind('NativeButton6:onClick:close:');
  return (
    <Modal value={state.isChoosing} maskClosable accessibilityLabel={t('选择关联宠物')} onValueChange={close}>
      <View style={s.dialog}>
        <Text style={s.dialogTitle}>{t('选择关联宠物')}</Text>
        <ScrollView style={s.dialogList}>
          {state.items?.map(({ uuid, data }) => (
            <Row
              key={uuid}
              page={page}
              text={data.name}
              picture={data.image}
              isChosen={state.ticked.includes(uuid)}
              onClick={bind('View60:onClick:tick:', { eventData: uuid })}
            />
          ))}
        </ScrollView>
        <View style={s.create}>
          {state.items?.length === 0 && <Text style={s.createText}>{t('当前未创建宠物信息，可')}</Text>}
          <View onClick={bind('View65:onClick:createPet:')}>
            <Text style={[s.createText, s.link]}>{t('前往创建~')}</Text>
          </View>
        </View>
        <View style={s.buttons}>
          <PillButton look="quiet" text={t('取消')} style={s.button} onClick={close} />
          <PillButton text={t('保存')} style={s.button} onClick={bind('NativeButton7:onClick:savePets:')} />
        </View>
      </View>
    </Modal>
  );
}

export default createPage({
  pageKey: pageKey('memorandum_create'),
  createStyles,
  workflowStoreOptionsFactory,
  // The sheets and the dialog stand outside the ScrollView, so they don't scroll with the form.
  // `Form`, `Options`, `Pets` and `PetChoice` take the page itself as their props, hence the
  // spread; `Row` and `Portrait` expect it under `page`.
  render: (page) => {
    const { s, t, bind } = page;
    return (
      <PageFrame title={t('新建备忘录')}>
        <ScrollView contentStyle={s.content}>
          <Form {...page} />
          <MainButton text={t('保存')} style={s.save} onClick={bind('NativeButton1:onClick:save:')} />
        </ScrollView>
        <Options {...page} />
        <Pets {...page} />
        <PetChoice {...page} />
      </PageFrame>
    );
  },
});
