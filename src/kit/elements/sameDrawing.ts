import { isValidElement, type ReactElement } from 'react';

type Props = Record<string, unknown>;

/** Styles and picture files are made for rendering; nobody changes them in place. */
const isPlain = (name: string, value: unknown) =>
  /(style|accessibilityState)$/i.test(name) || typeof (value as { uri?: unknown } | null)?.uri === 'string';

const PLAIN = [Object.prototype, Array.prototype];

function isSamePlain(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (!one || !other || typeof one !== 'object' || typeof other !== 'object') return false;
  const kind: unknown = Object.getPrototypeOf(one);
  if (!PLAIN.includes(kind as object) || Object.getPrototypeOf(other) !== kind) return false;
  const names = Object.keys(one);
  return (
    names.length === Object.keys(other).length &&
    names.every((name) => isSamePlain((one as Props)[name], (other as Props)[name]))
  );
}

function isSameValue(one: unknown, other: unknown): boolean {
  if (isValidElement(one) && isValidElement(other)) return isSameDrawing(one, other);
  if (Array.isArray(one) && Array.isArray(other)) {
    return one.length === other.length && one.every((value, index) => isSameValue(value, other[index]));
  }
  return Object.is(one, other) && (typeof one !== 'object' || one === null);
}

/**
 * Whether two elements are sure to render the same, so that the second need not be rendered. A record among the properties
 * says no, also when it is the very same one: records of a page change in place.
 */
export function isSameDrawing(one: ReactElement, other: ReactElement): boolean {
  if (one.type !== other.type || one.key !== other.key) return false;
  const [before, after] = [one.props as Props, other.props as Props];
  const names = Object.keys(after);
  return (
    names.length === Object.keys(before).length &&
    names.every((name) => {
      const [first, second] = [before[name], after[name]];
      if (name === 'ref') return first === second;
      return (isPlain(name, second) ? isSamePlain : isSameValue)(first, second);
    })
  );
}
