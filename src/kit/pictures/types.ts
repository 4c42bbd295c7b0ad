import { type ComponentType } from 'react';

/** A picture file as the bundler hands it over: a bitmap or an SVG file, ready to be an image's source. */
export type PictureFile = number | string | { uri: string; width?: number; height?: number };

/** A picture made of icons and shapes; it fills the box that it stands in and keeps its proportions. */
export type PictureDrawing = ComponentType<{ color?: string }>;

/** A picture that ships with the app. */
export type PictureSource = PictureFile | PictureDrawing;

export const isDrawing = (source: unknown): source is PictureDrawing => typeof source === 'function';
