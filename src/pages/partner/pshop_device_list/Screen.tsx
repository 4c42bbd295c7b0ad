/*
 * Draws the device list with a search field and two selectors above it. Typing only changes
 * `state.search`; searching, clearing or picking a state runs an action that loads the list anew.
 * Rows come from `state.items`, and the paged list asks for a refresh or the next page through
 * `bind`.
 */
import { EmptyView, PagedList, PageFrame, Picker, SearchField, TextButton } from '#/components';
import { pageKey } from '#/config/pages';
import { type Handler, PivoracImage, Text, type ValueEvent, View, ViewFor } from '#/kit/elements';
import { dateformat } from '#/kit/formatters';
import { type StockDevice } from '#/records';
import { createPage } from '#/runtime/createPage';

import { choices, workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

interface SelectorProps {
  page: Page;
  label: string;
  /** In the order of `choices`. */
  texts: string[];
  value: (typeof choices)[number];
  /**
   * Receives the position of the picked entry, which the action turns into a choice.
   */
  onChange: Handler<ValueEvent<number>>;
}

/**
 * Shows one filter together with its present choice. The value's position in `choices` picks the
 * text: '0' stands at 2, so the activation selector shows '未激活'. `texts` must therefore have one
 * entry for each choice, in the same order; a missing one would leave no text to show.
 */
function Selector({ page: { s, t }, label, texts, value, onChange }: SelectorProps) {
  const position = choices.indexOf(value);
  return (
    <Picker
      range={texts.map((text) => ({ label: t(text) }))}
      value={position}
      accessibilityLabel={t(label)}
      style={s.selector}
      onChange={onChange}
    >
      <Text numberOfLines={1} style={s.selectorText}>
        {`${t(label)}: ${t(texts[position]!)}`}
      </Text>
      <PivoracImage src="drop-down" style={s.dropDown} />
    </Picker>
  );
}

function Filters(page: Page) {
  const { state, s, t, bind } = page;
  // Bound once for both the keyboard's confirm and the button, so they search alike.
  const search = bind('NativeInput1:onConfirm:search:');
  return (
    <>
      <View style={s.search}>
        <SearchField
          value={state.search}
          placeholder={t('请输入设备编号搜索')}
          onChange={bind('NativeInput1:onChange:func6:')}
          onClear={bind('View5:onClick:clear:')}
          onConfirm={search}
        />
        <TextButton text={t('搜索')} onClick={search} />
      </View>
      <View style={s.selectors}>
        <Selector
          page={page}
          label="激活状态"
          texts={['全部', '已激活', '未激活']}
          value={state.filters.data__active_state}
          onChange={bind('Picker2:input:func7:')}
        />
        <Selector
          page={page}
          label="绑定状态"
          texts={['全部', '已绑定', '未绑定']}
          value={state.filters.data__bind_state}
          onChange={bind('Picker3:input:func8:')}
        />
      </View>
    </>
  );
}

/**
 * Draws one device. The linked model may be absent, in which case the picture gets no source and
 * the rest of the row is still drawn.
 */
function deviceRow({ s, t }: Page, { data }: StockDevice) {
  // Translates the label but not the value, so callers translate values that need it: the two
  // states do, the date does not.
  const fact = (label: string, value: string) => (
    <Text numberOfLines={1} style={s.fact}>
      {`${t(label)}: ${value}`}
    </Text>
  );
  return (
    <View style={s.row}>
      <PivoracImage src={data.device_model_uuid__toone?.data.image} fop="e,100,100" style={s.picture} />
      <View style={s.facts}>
        <Text numberOfLines={1} style={s.deviceId}>
          {data.device_id}
        </Text>
        {fact('激活状态', t(data._active_state_display))}
        {fact('绑定状态', t(data._bind_state_display))}
        {fact('出场日期', dateformat(data.create_date, 'datetime') || '')}
      </View>
    </View>
  );
}

export default createPage({
  pageKey: pageKey('pshop_device_list'),
  createStyles,
  workflowStoreOptionsFactory,
  // The filters stand outside the paged list, so they remain in reach when the list is empty and
  // its `EmptyView` is shown.
  render: (page) => {
    const { state, s, t, bind } = page;
    return (
      <PageFrame title={t('设备列表')}>
        <Filters {...page} />
        <PagedList
          state={state}
          onRefresh={bind('ScrollView1:onRefresherRefresh:refresh:')}
          onMore={bind('ScrollView1:onScrollToLower:func5:')}
          empty={<EmptyView text={t('暂无任何数据~')} />}
          contentStyle={s.list}
        >
          <ViewFor id="ViewFor1" each={() => state.items}>
            {(device) => deviceRow(page, device)}
          </ViewFor>
        </PagedList>
      </PageFrame>
    );
  },
});
