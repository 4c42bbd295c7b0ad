/*
 * Builds the page's cards, buttons, switches and choices. What the user does goes out through
 * callbacks, and `show` brings the state back in.
 */
import { element } from '#/platform/element';

import { tried } from './server';
import { t } from './texts';

/**
 * Borrowed from `element`, so the children of a card are whatever `element` takes.
 */
type Child = Parameters<typeof element>[2];

// Titles and labels translate themselves.
export const card = (title: string, children: Child, id = '') =>
  element('section', { className: 'card', id }, [element('h2', { textContent: t(title) }), ...children!]);

export const button = (text: string, press: () => unknown) =>
  element('button', { type: 'button', textContent: t(text), onclick: tried(press) });

/** A switch with its words; `show` sets it without a press. */
export function toggle(text: string, change: (isOn: boolean) => unknown) {
  const box = element('input', { type: 'checkbox', role: 'switch' });
  box.onchange = tried(() => change(box.checked));
  return {
    box: element('label', { className: 'switch' }, [t(text), box]),
    show: (isOn: boolean) => {
      // Setting `checked` from a script fires no change event, so showing a state never calls
      // `change`.
      box.checked = isOn;
    },
  };
}

/** One of a few choices that exclude each other. */
export function choice<Value extends string>(
  label: string,
  options: readonly (readonly [Value, string])[],
  choose: (value: Value) => void,
) {
  // The label is also the radio buttons' `name`, which makes them exclude each other; two choices
  // in the same form or page therefore need different labels.
  const boxes = new Map(
    options.map(([value]) => [
      value,
      element('input', { type: 'radio', name: label, value, onchange: () => choose(value) }),
    ]),
  );
  const group = element(
    'fieldset',
    { className: 'choice', ariaLabel: t(label) },
    options.map(([value, text]) =>
      element('label', {}, [boxes.get(value), element('span', { textContent: t(text) })]),
    ),
  );
  return {
    group,
    show(value: Value) {
      const box = boxes.get(value);
      // A value that is not among the options leaves the choice as it was.
      if (box) box.checked = true;
    },
  };
}
