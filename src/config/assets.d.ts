/** Files that the bundler packages, as importing them returns them: ready to be an image's or a font's source. */
declare module '*.png' {
  const file: number | { uri: string; width?: number; height?: number };
  export default file;
}
declare module '*.svg' {
  const file: number | { uri: string; width?: number; height?: number };
  export default file;
}
declare module '*.webp' {
  const file: number | { uri: string; width?: number; height?: number };
  export default file;
}
declare module '*.ttf' {
  const file: number | string;
  export default file;
}
