import { loadAsync, type FontSource } from 'expo-font';

/** Loads fonts by family name. Rejects when one can't be loaded. */
export const loadFonts = (fonts: Record<string, FontSource>): Promise<void> => loadAsync(fonts);
