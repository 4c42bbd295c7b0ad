/*
 * Shows a pet's birthday and lets the user pick another day and save it. Picking changes just the
 * day in the page's state through func16; the pet itself is changed when the button calls func11.
 */
import { MainButton, Picker } from '#/components';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { Text } from '#/kit/elements';
import { createPage } from '#/runtime/createPage';

import { FieldPage } from '../field/FieldPage';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('edit_birthday'),
  createStyles,
  workflowStoreOptionsFactory,
  // The child function takes no argument, since the day on show stands in state.birthday and not
  // in the pet's form data. The picker and the large text read the same value, so they can't
  // disagree.
  render: ({ state, s, t, bind }) => (
    <FieldPage
      title={t('生日')}
      backgroundColor={colors.card}
      state={state}
      foot={<MainButton text={t('保存')} onClick={bind('View22:onClick:func11:')} />}
    >
      {() => (
        <>
          <Text style={s.heading}>{t('宠物的生日是哪一天？')}</Text>
          <Picker
            mode="date"
            value={state.birthday}
            accessibilityLabel={t('生日')}
            style={s.change}
            onChange={bind('Picker1:input:func16:')}
          >
            <Text style={s.day}>{state.birthday}</Text>
            <Text style={s.changeText}>{t('点击修改宠物生日')}</Text>
          </Picker>
        </>
      )}
    </FieldPage>
  ),
});
