/*
 * Checks the life cycle, data and events of `builderComponent` with a small counter. The config
 * writes each hook, watcher and data change into `events`, so one array shows their relative
 * order. Each test builds its own counter and log through `createCounter`, so nothing carries over
 * between tests.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';

import { builderComponent } from './builderComponent';

interface Props {
  name: string;
  size?: number;
  onChange?: (value: number) => void;
  scrollEnd?: (value: number) => void;
}

function createCounter() {
  const events: unknown[] = [];
  const Counter = builderComponent<Props, { count: number }>()({
    displayName: 'Pivorac1',
    configFactory: () => ({
      type: 'pivorac',
      data: () => ({ count: 0, size: 1 }),
      methods: {
        raise(by: number) {
          // `this.data.count` changes here at once, while `this.count` stays as last rendered:
          // from 0 with `by` 2, the log reads "data 2, drawn 0".
          this.setData({ count: this.count + by });
          events.push(`data ${this.data.count}, drawn ${this.count}`);
          // "input" arrives at the property `onChange`, whereas "scrollEnd" arrives at the
          // property of the same name.
          this.triggerEvent('input', this.data.count);
          this.triggerEvent('scrollEnd', this.data.count);
        },
      },
      watch: {
        count(value) {
          events.push(`${this.name} count ${value}`);
        },
        size: (value) => events.push(`size ${value}`),
      },
      created: () => events.push('created'),
      mounted: () => events.push('mounted'),
      show: () => events.push('show'),
      unmounted: () => events.push('unmounted'),
      hide: () => events.push('hide'),
    }),
    createStyles: () => ({}),
    render: ({ instance }) => (
      <button onClick={() => instance.raise(2)}>
        {instance.data.name} {instance.data.count} {instance.data.size}
      </button>
    ),
  });
  return { Counter, events };
}

test('lives from creation to removal, its watchers told of first values and of changes', () => {
  const { Counter, events } = createCounter();
  const { rerender, unmount } = render(<Counter name="a" />);
  // `created` runs during the first render; the watchers follow in an effect placed before the one
  // that calls `mounted` and `show`.
  expect(events).toEqual(['created', 'a count 0', 'size 1', 'mounted', 'show']);

  // Emptied in place, because the config's functions keep pushing into this same array.
  events.length = 0;
  rerender(<Counter name="a" size={5} />);
  // `count` and `name` kept their values, so only the watcher of `size` is called.
  expect(events).toEqual(['size 5']);
  unmount();
  expect(events).toEqual(['size 5', 'unmounted', 'hide']);
});

test('a method sees new data at once, and what was rendered until the next render', () => {
  const { Counter, events } = createCounter();
  const onChange = jest.fn();
  const scrollEnd = jest.fn();
  render(<Counter name="a" onChange={onChange} scrollEnd={scrollEnd} />);
  events.length = 0;
  fireEvent.click(screen.getByText('a 0 1'));
  expect(events).toEqual(['data 2, drawn 0', 'a count 2']);
  expect(onChange.mock.calls).toEqual([[2]]);
  expect(scrollEnd.mock.calls).toEqual([[2]]);
});

test('a property hides the data member of its name; copies share nothing', () => {
  const { Counter } = createCounter();
  // The cast gets `count` past the type check, as `Props` does not declare it.
  const props = { count: 7 } as object;
  render(
    <>
      <Counter name="a" {...props} />
      <Counter name="b" />
    </>,
  );
  act(() => screen.getByText('a 7 1').click());
  act(() => screen.getByText('b 0 1').click());
  // The click stores 7 + 2 = 9 in the component's own data, but the next render lays the property
  // 7 over it again.
  expect(screen.getByText('a 7 1')).toBeTruthy();
  expect(screen.getByText('b 2 1')).toBeTruthy();
});
