/*
 * Lays out a page around a draft held in its state: title and background colour go to the frame as
 * they are, and the content is a function of the draft.
 */
import { type ReactNode } from 'react';

import { PageFrame, type PageFrameProps } from '#/components';
import { ScrollView } from '#/kit/elements';
import { useResizeContext } from '#/kit/resize';

import { type PetDraft } from '../draft';
import { type FieldState } from './actions';

interface FieldPageProps extends Pick<PageFrameProps, 'title' | 'backgroundColor' | 'foot'> {
  state: FieldState;
  /**
   * Called only once formData is non-null, so the content needs no null check; until then the foot
   * is held back too.
   */
  children: (pet: PetDraft) => ReactNode;
}

/** A page for one field of a pet; its content waits for the pet. */
export function FieldPage({ state: { formData }, children, foot, ...frame }: FieldPageProps) {
  const { pm } = useResizeContext();
  return (
    <PageFrame {...frame} foot={formData && foot}>
      <ScrollView contentStyle={{ flexGrow: 1, alignItems: 'center', paddingVertical: pm(14) }}>
        {formData && children(formData)}
      </ScrollView>
    </PageFrame>
  );
}
