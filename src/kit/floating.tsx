import { type ReactNode } from 'react';

import { Layers, LayerStack } from './layers';

/** Whatever any code puts above the app, without a place of its own in the tree. */
export const floating = new Layers();

/** Mounted once, at the app's root. */
export function FloatingRoot({ children }: { children?: ReactNode }) {
  return (
    <>
      {children}
      <LayerStack layers={floating} />
    </>
  );
}
