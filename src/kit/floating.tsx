import { type ReactNode } from 'react';

import { Layers, LayerStack } from './layers';

/** Whatever any code puts above the app, without a place of its own in the tree. */
export const floating = new Layers();

export interface FloatingRootProps {
  /** What the siblings float above. */
  children?: ReactNode;
  /** What lies above even them. */
  above?: ReactNode;
}

/** Mounted once, at the app's root. */
export function FloatingRoot({ children, above }: FloatingRootProps) {
  return (
    <>
      {children}
      <LayerStack layers={floating} />
      {above}
    </>
  );
}
