/*
 * Lets the user choose which pets a device serves, with the pets grouped by kind, and offers to
 * add or edit one. The choice lives in the store as a list of uuids: a tap sends the whole pet to
 * the action, and the new list comes back to decide which cards look chosen. The save button needs
 * at least one chosen pet; whether the kinds match is checked by the action, not here.
 */
import { Fragment } from 'react';

import { BarButton, MainButton } from '#/components';
import { DevicePage } from '#/components/DevicePage';
import { pageKey } from '#/config/pages';
import { PivoracImage, ShadowView, Text, View } from '#/kit/elements';
import { type Pet, petTypes } from '#/records';
import { createPage } from '#/runtime/createPage';

import { Heading } from '../Heading';
import { workflowStoreOptionsFactory } from './actions';
import { createStyles, type Page } from './styles';

/**
 * The card acts as a checkbox and holds its own edit button. Both pass the pet as `eventData`,
 * from which the actions read the uuid.
 */
function PetCard({ page: { state, s, t, bind }, pet }: { page: Page; pet: Pet }) {
  // Compared by uuid, not by object, so a card stays chosen after the list has been fetched anew.
  const isChosen = state.select_pets.includes(pet.uuid);
  const { name, image } = pet.data;
  return (
    <ShadowView>
      <View
        style={[s.pet, isChosen && s.petChosen]}
        accessibilityRole="checkbox"
        accessibilityLabel={name}
        accessibilityState={{ checked: isChosen }}
        onClick={bind('View2:onClick:func5:', { eventData: pet })}
      >
        <PivoracImage src={image || 'pet-unknown'} fop="e,300,300" style={s.picture} />
        <Text numberOfLines={1} style={s.name}>
          {name}
        </Text>
        <View
          style={s.edit}
          accessibilityLabel={`${t('编辑')} ${name}`}
          onClick={bind('View8:onClick:editPet:', { eventData: pet })}
        >
          <Text style={s.editText}>{t('编辑')}</Text>
        </View>
      </View>
    </ShadowView>
  );
}

/**
 * Stands for a list that has arrived and is empty; a list that is still null shows nothing
 * instead. The picture is the button here, while the coloured words below it have no handler.
 */
function NoPets({ s, t, bind }: Page) {
  return (
    <View style={s.empty}>
      <View accessibilityLabel={t('添加宠物')} onClick={bind('View9:onClick:func7:')}>
        <PivoracImage src="pet-all" style={s.emptyPicture} />
      </View>
      <Text style={s.emptyText}>
        {t('当前无宠物，点击')}
        <Text style={s.emptyAdd}>{t('添加按钮')}</Text>
        {t('创建吧~')}
      </Text>
    </View>
  );
}

/**
 * The kinds come in the order of `petTypes`, and the pets within a kind keep the order of the
 * list. A cat, a dog and another cat thus give two groups, with both cats under one heading.
 */
function Pets({ page, pets }: { page: Page; pets: Pet[] }) {
  const { t } = page;
  return Object.entries(petTypes).map(([type, heading]) => {
    // A kind without pets gets no heading. A pet whose type is not in `petTypes` would not appear
    // at all, which is why the action filters such pets out beforehand.
    const ofType = pets.filter((pet) => pet.data.type === type);
    return (
      ofType.length > 0 && (
        <Fragment key={type}>
          <Heading>{t(heading)}</Heading>
          {ofType.map((pet) => (
            <PetCard key={pet.id} page={page} pet={pet} />
          ))}
        </Fragment>
      )
    );
  });
}

export default createPage({
  pageKey: pageKey('pets'),
  createStyles,
  workflowStoreOptionsFactory,
  render: (page) => {
    const { state, t, bind } = page;
    // `pets` has three cases: null shows neither content nor button, an empty list shows the
    // invitation to add one, and a filled list shows cards and the save button.
    const { pets, select_pets } = state;
    return (
      <DevicePage
        title={t('关联宠物')}
        right={
          <BarButton icon="add" accessibilityLabel={t('添加宠物')} onClick={bind('View7:onClick:func7:')} />
        }
        state={state}
        onRetry={bind('EmptyView1:onClick:onShow:')}
        foot={
          !!pets?.length && (
            <MainButton
              text={t('保存')}
              look={select_pets.length ? 'strong' : 'pale'}
              onClick={select_pets.length ? bind('View3:onClick:func6:') : undefined}
            />
          )
        }
      >
        {() => pets && (pets.length ? <Pets page={page} pets={pets} /> : <NoPets {...page} />)}
      </DevicePage>
    );
  },
});
