import { type ReactNode } from 'react';

export interface ImageViewerProps {
  /** Addresses, unchanged. */
  sources: readonly string[];
  startIndex?: number;
  /** The user wants it closed: back key, a tap, or a drag downwards. */
  onClose: () => void;
  footer?: (index: number) => ReactNode;
}

/** Pictures over the whole screen, one at a time. */
export function ImageViewer(_props: ImageViewerProps) {
  return null;
}
