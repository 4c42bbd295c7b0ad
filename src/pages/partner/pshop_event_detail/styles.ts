/*
 * Styles the event's detail page: the body takes the height that the join button leaves, and the
 * picture is a square.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

export const createStyles = (pm: Pm) =>
  pageStyles({
    body: { flex: 1 },
    content: { paddingBottom: pm(25) },
    picture: { width: pm(320), height: pm(320) },
    summary: { margin: pm(10), color: colors.text, fontSize: pm(12), lineHeight: pm(18) },
    description: { paddingHorizontal: pm(10) },
    join: { alignSelf: 'center', marginVertical: pm(10) },
  });
