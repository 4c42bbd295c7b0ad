/*
 * Builds the styles of the pets page from the scale `pm`, for the cards as well as for the empty
 * list, and derives the `Page` type that the parts of the page take.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * A card has its border from the start, in the colour of its own surface; `petChosen` changes
 * colours alone, so choosing a pet does not shift the layout. The radius of `picture` is half its
 * side, 20 of 40, which makes it round.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    pet: {
      width: pm(300),
      flexDirection: 'row',
      alignItems: 'center',
      alignSelf: 'center',
      paddingLeft: pm(14),
      borderWidth: 1,
      borderColor: colors.card,
      borderRadius: pm(10),
      backgroundColor: colors.card,
    },
    petChosen: { borderColor: colors.amber, backgroundColor: '#FFF8EE' },
    picture: { width: pm(40), height: pm(40), marginVertical: pm(12), borderRadius: pm(20) },
    name: { flex: 1, marginLeft: pm(12), color: colors.text, fontSize: pm(14) },
    edit: { paddingHorizontal: pm(14), paddingVertical: pm(20) },
    editText: { color: colors.caption, fontSize: pm(12) },
    empty: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: pm(16) },
    emptyPicture: { width: pm(145), height: pm(145) },
    emptyText: { color: colors.caption, fontSize: pm(12) },
    emptyAdd: { color: '#E6A700' },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
