/*
 * Lets the user choose a pet food from a list by initial, search for one, name one of their own or
 * go on to scanning a package. The search and the shortcuts stand in the list's header, and the
 * sheet for an own name lies beside the list, shown while cuzCategoryPop is set. Everything on
 * view comes from the page's state, and each control is bound to an action.
 */
import { FieldSheet, MenuRow, PageFrame, SearchField, SettingsCard } from '#/components';
import { LetterCatalogue } from '#/components/LetterCatalogue';
import { LoadedView } from '#/components/LoadedView';
import { pageKey } from '#/config/pages';
import { Text, View } from '#/kit/elements';
import { groupByInitial } from '#/records/initials';
import { createPage, type ViewOf } from '#/runtime/createPage';

import { MAX_LETTERS, workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;

/**
 * Loading and failure are shown inside the header, so the search and the shortcuts stay on the
 * page meanwhile. LoadedView draws nothing for loaded data because the catalogue below does that,
 * and the block goes away once there is data, even an empty list.
 */
const Header = ({ state, s, t, bind }: Page) => (
  <>
    <View style={s.search}>
      <SearchField
        value={state.filters.data__name__icontains}
        placeholder={t('搜索')}
        onChange={bind('NativeInput1:onChange:func10:')}
        onClear={bind('View2:onClick:clearSearch:')}
      />
    </View>
    <Text style={s.heading}>{t('常用功能')}</Text>
    <SettingsCard>
      <MenuRow icon="custom-food" label={t('自定义宠物粮食')} onClick={bind('View5:onClick:func11:')} />
      <MenuRow icon="scan" label={t('扫描包装袋录入')} onClick={bind('View6:onClick:func17:')} />
    </SettingsCard>
    {!state.data && (
      <View style={s.waiting}>
        <LoadedView state={state} onRetry={bind('EmptyView1:onClick:onShow:')}>
          {() => null}
        </LoadedView>
      </View>
    )}
  </>
);

export default createPage({
  pageKey: pageKey('edit_petfood'),
  createStyles,
  workflowStoreOptionsFactory,
  // The whole page object is kept, as Header needs the styles and bindings as well as the state.
  render: (page) => {
    const { state, t, bind } = page;
    // Before the first load there is no data, and the catalogue gets an empty list, which still
    // lets it draw the header.
    const foods = state.data?.objects ?? [];
    // The first group has no items of its own and comes before the letters just when there are
    // foods. The sheet takes its length limit from the actions, so both work with one number.
    return (
      <PageFrame title={t('宠物粮')}>
        <LetterCatalogue
          groups={foods.length ? [{ groupId: '常', items: [] }, ...groupByInitial(foods, t)] : []}
          isQuiet
          header={<Header {...page} />}
          onChoose={bind('View3:onClick:func6:')}
        />
        <FieldSheet
          visible={state.cuzCategoryPop}
          title={t('自定义宠粮命名')}
          value={state.cuzName}
          maxLength={MAX_LETTERS}
          confirmText={t('确认')}
          onChange={bind('NativeInput2:onChange:func14:')}
          onClear={bind('View9:onClick:clearName:')}
          onConfirm={bind('NativeButton2:onClick:func13:')}
          onCancel={bind('NativeButton1:onClick:func12:')}
        />
      </PageFrame>
    );
  },
});
