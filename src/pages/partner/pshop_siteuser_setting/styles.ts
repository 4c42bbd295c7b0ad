/*
 * Lays out the settings page and derives, from these styles and the actions, the type that its
 * parts take as props.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';
import { type ViewOf } from '#/runtime/createPage';

import { type workflowStoreOptionsFactory } from './actions';

/**
 * The progress overlay is a circle: its radius of 40 is half of its 80 by 80, the size given to
 * the Avatar. The badge is positioned absolutely, so it lies on the picture's lower right corner
 * and takes no room.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    content: { paddingVertical: pm(20) },
    picture: { alignSelf: 'center', alignItems: 'center', gap: pm(8), marginBottom: pm(20) },
    /** Over the picture, not over the words. */
    progress: {
      left: 'auto',
      right: 'auto',
      bottom: 'auto',
      alignSelf: 'center',
      width: pm(80),
      height: pm(80),
      borderRadius: pm(40),
    },
    badge: { position: 'absolute', right: 0, bottom: 0, width: pm(24), height: pm(24) },
    hint: { color: colors.caption, fontSize: pm(12) },
    nickname: { width: pm(170), color: colors.text, fontSize: pm(13), textAlign: 'right' },
    save: { marginTop: pm(24) },
    password: { alignSelf: 'center', marginTop: pm(8), padding: pm(10) },
  });

/** What the parts of the page take. */
export type Page = ViewOf<typeof workflowStoreOptionsFactory, typeof createStyles>;
