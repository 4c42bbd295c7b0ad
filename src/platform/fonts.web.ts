import { type FontSource } from 'expo-font';

/** Loads fonts by family name. Rejects when one can't be loaded. */
export async function loadFonts(fonts: Record<string, FontSource>): Promise<void> {
  const faces = Object.entries(fonts).map(([family, file]) =>
    new FontFace(family, `url("${String(file)}")`).load(),
  );
  const loaded = document.fonts as FontFaceSet & { add(face: FontFace): void };
  for (const face of await Promise.all(faces)) loaded.add(face);
}
