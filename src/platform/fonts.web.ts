import { type FontSource } from 'expo-font';

/** Makes fonts known by family name. The browser fetches each when a text first needs it, so nobody has to wait. */
export function loadFonts(fonts: Record<string, FontSource>): void {
  const known = document.fonts as FontFaceSet & { add(face: FontFace): void };
  for (const [family, file] of Object.entries(fonts)) {
    known.add(new FontFace(family, `url("${String(file)}")`, { display: 'block' }));
  }
}
