import { MainButton } from '#/components';
import { RulerPicker } from '#/components/RulerPicker';
import { pageKey } from '#/config/pages';
import { colors } from '#/kit/colors';
import { Text, View } from '#/kit/elements';
import { type CategoryData } from '#/records';
import { createPage, type PageView } from '#/runtime/createPage';

import { FieldPage } from '../field/FieldPage';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('edit_weight'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => (
    <FieldPage
      title={t('体重')}
      backgroundColor={colors.card}
      state={state}
      foot={<MainButton text={t('保存')} onClick={bind('NativeButton1:onClick:func11:')} />}
    >
      {({ weight }) => (
        <>
          <View style={s.weight}>
            <Text style={s.number}>{weight ?? 0}</Text>
            <Text style={s.unit}>{t('千克')}</Text>
          </View>
          <RulerPicker
            startValue={0}
            endValue={100}
            converts={10}
            readValue={weight}
            labelInterval={10}
            marginRight={10}
            accessibilityLabel={t('体重')}
            scrollEnd={bind('LumappCloud2:scrollEnd:func10:')}
          />
          {state.category && <UsualWeight {...state.category.data} s={s} t={t} />}
        </>
      )}
    </FieldPage>
  ),
});

type UsualWeightProps = CategoryData & Pick<PageView<object, ReturnType<typeof createStyles>>, 's' | 't'>;

function UsualWeight({ name, extra_data, s, t }: UsualWeightProps) {
  return (
    <View style={s.breed}>
      <Text style={s.breedText}>{`${t(name)}${t('的标准体重区间是：')}`}</Text>
      {!!extra_data?.weight_start && (
        <Text style={s.range}>{`${extra_data.weight_start}Kg~${extra_data.weight_end}Kg`}</Text>
      )}
    </View>
  );
}
