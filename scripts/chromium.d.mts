/**
 * Types the script for playwright.config.ts, which needs the path at once, without awaiting.
 */
export function ensureChromium(): string;
