import { loadAsync, type FontSource } from 'expo-font';

/** Loads fonts by family name. Rejects when one can't be loaded; returns nothing where there is nothing to wait for. */
export const loadFonts = (fonts: Record<string, FontSource>): Promise<void> | void => loadAsync(fonts);
