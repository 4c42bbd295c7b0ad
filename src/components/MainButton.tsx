import { PillButton, type PillButtonProps } from './PillButton';

/** What a page is there for, in one size on all pages: below a form, or at the page's `foot`. */
export const MainButton = ({ style, ...button }: Omit<PillButtonProps, 'width' | 'height'>) => (
  <PillButton {...button} width={300} style={[{ alignSelf: 'center' }, style]} />
);
