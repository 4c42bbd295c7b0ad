/*
 * Styles the scrolling body and the file rows of the material's page.
 */
import { colors } from '#/kit/colors';
import { type Pm } from '#/kit/resize';
import { pageStyles } from '#/kit/styles';

/**
 * The name takes the free width and so pushes the open control to the right edge. That control is
 * 20 + 2 * 14 = 48 square to tap.
 */
export const createStyles = (pm: Pm) =>
  pageStyles({
    body: { flex: 1 },
    content: { gap: pm(12), paddingVertical: pm(14) },
    file: { flexDirection: 'row', alignItems: 'center', paddingLeft: pm(14) },
    name: { flex: 1, paddingVertical: pm(10), color: colors.text, fontSize: pm(13) },
    open: { padding: pm(14) },
    icon: { width: pm(20), height: pm(20) },
  });
