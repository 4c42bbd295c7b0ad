/*
 * Builds the styles of the firmware page from the scale `pm`, and derives the `Page` type that its
 * parts take. That type follows from the store factory and `createStyles`, so renaming a style or
 * an action changes what the parts may use.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

export const createStyles = (pm: Pm) =>
  pageStyles({
    top: { alignItems: 'center', paddingVertical: pm(12), gap: pm(14) },
    picture: { width: pm(120), height: pm(180) },
    product: { color: colors.text, fontSize: pm(16), fontWeight: 'bold' },
    box: { padding: pm(14), gap: pm(10) },
    head: { flexDirection: 'row', alignItems: 'center', gap: pm(6) },
    icon: { width: pm(18), height: pm(18) },
    title: { flex: 1, color: colors.text, fontSize: pm(14), fontWeight: 'bold' },
    text: { color: colors.secondary, fontSize: pm(12), lineHeight: pm(19) },
    idle: { opacity: 0.5 },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
