import { pageKey } from '#/config/pages';
import { PivoracImage, Text, View } from '#/kit/elements';
import { petGenders } from '#/records';
import { createPage } from '#/runtime/createPage';

import { ChoiceCard } from '../field/ChoiceCard';
import { FieldPage } from '../field/FieldPage';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles } from './styles';

const cards = [
  ['1', 'sex-male'],
  ['2', 'sex-male-neutered'],
  ['3', 'sex-female'],
  ['4', 'sex-female-spayed'],
] as const;

export default createPage({
  pageKey: pageKey('edit_sex'),
  createStyles,
  workflowStoreOptionsFactory,
  render: ({ state, s, t, bind }) => (
    <FieldPage title={t('宠物性别')} state={state}>
      {(pet) => (
        <View style={s.cards}>
          {cards.map(([gender, image]) => (
            <ChoiceCard
              key={gender}
              image={image}
              label={t(petGenders[gender])}
              isChosen={gender === pet.gender}
              onClick={bind('View1:onClick:func11:', { eventData: gender })}
            >
              <Text style={s.label}>{t(petGenders[gender])}</Text>
              {gender === pet.gender && (
                <View style={s.mark}>
                  <PivoracImage src="check" style={s.tick} />
                </View>
              )}
            </ChoiceCard>
          ))}
        </View>
      )}
    </FieldPage>
  ),
});
