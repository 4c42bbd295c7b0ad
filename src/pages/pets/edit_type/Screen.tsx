import { pageKey } from '#/config/pages';
import { PivoracImage, Text, View } from '#/kit/elements';
import { petTypes } from '#/records';
import { createPage } from '#/runtime/createPage';

import { ChoiceCard } from '../field/ChoiceCard';
import { FieldPage } from '../field/FieldPage';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

export default createPage({
  pageKey: pageKey('edit_type'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => (
    <FieldPage title={t('宠物类型')} state={state}>
      {(pet) => (
        <View style={s.cards}>
          {(['cat', 'dog'] as const).map((type) => (
            <ChoiceCard
              key={type}
              image={`type-${type}`}
              label={t(petTypes[type])}
              isChosen={type === pet.type}
              onClick={bind('View18:onClick:func11:', { eventData: type })}
            >
              <View style={s.row}>
                <Text style={s.label}>{t(petTypes[type])}</Text>
                <View style={[s.ring, type === pet.type && s.chosen]}>
                  {type === pet.type && <PivoracImage src="check" style={s.tick} />}
                </View>
              </View>
            </ChoiceCard>
          ))}
        </View>
      )}
    </FieldPage>
  ),
});
