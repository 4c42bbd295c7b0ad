/*
 * Checks the kit's elements in a browser, one part of the gallery at a time. open() loads a part
 * and returns a reader of the events it has printed, oldest first, and the tests compare that list
 * with what a gesture should cause. They poll where something new is expected, and read just once
 * where nothing more should have come. The first group runs by finger and by mouse; the later
 * tests use keys, raw touches or text composition where a plain gesture would not do.
 */
import { expect, type Locator, type Page, test } from '@playwright/test';

import { finger, type Hand, mouse, raiseKeyboard } from './finger';
import { open } from './gallery/open';

/**
 * The names go into the test titles, which have to differ within a file.
 */
const hands: [string, (page: Page) => Promise<Hand>][] = [
  ['finger', finger],
  ['mouse', mouse],
];

for (const [name, take] of hands) {
  test(`only the innermost pressable acts, and a long press is no tap (${name})`, async ({ page }) => {
    const events = await open(page, 'Presses');
    const hand = await take(page);

    await hand.press(page.getByText('inner', { exact: true }), 30);
    await expect.poll(events).toEqual(['inner click {}']);
    // Pressing the field prints nothing: the list expected next goes straight from the inner click
    // to the card's long press.
    await hand.press(page.getByPlaceholder('field'), 30);
    // The inner element has no long press of its own, so the card's acts. Lifting the finger must
    // not add an inner click, which the count below would show.
    await hand.press(page.getByText('inner', { exact: true }), () =>
      expect.poll(events).toEqual(['inner click {}', 'card long press {"id":7}']),
    );
    // A hold of 700 still ends in a click where there is no long press to take it.
    await hand.press(page.getByText('no long press'), 700);
    await expect.poll(events).toContain('slow click {}');
    await hand.press(page.getByText('goes away'), () => expect.poll(events).toContain('gone press out {}'));
    // The inner click, the card's long press, the slow click and the press out of the element that
    // went away.
    expect(await events()).toHaveLength(4);

    // Dragging off adds a press out and no click, so the count goes from 4 to 5.
    await hand.drag(page.getByText('card', { exact: true }), { y: 300 });
    await expect.poll(events).toContain('card press out {"id":7}');
    expect(await events()).toHaveLength(5);
  });

  for (const [form, width, height] of [
    ['phone', 360, 800],
    ['landscape', 800, 360],
    ['tablet', 800, 1200],
  ] as const) {
    test(`a wheel turns and snaps (${name}, ${form})`, async ({ page }) => {
      await page.setViewportSize({ width, height });
      const events = await open(page, 'Wheels');
      const hand = await take(page);
      const [hours, minutes] = [page.getByRole('spinbutton').nth(0), page.getByRole('spinbutton').nth(1)];
      // The wheel is five rows high, and its height changes with the viewport, so the row is
      // measured.
      const row = (await hours.boundingBox())!.height / 5;

      // A busy machine may take a drag for a throw, so the wheel itself tells where it stopped.
      const turn = async (wheel: Locator, rows: number) => {
        // The minus drags upwards, towards higher numbers. A pull of 2.2 rows should end near row
        // 2, but any row except 0 is accepted.
        await hand.drag(wheel, { y: -rows * row });
        await expect(wheel).not.toHaveAttribute('aria-valuetext', '00');
        // The wheel's first child is what scrolls. With rows of 40 pixels, an offset of 80.4 gives
        // stop 2 and a rest of 0.4, while 90 would be 10 pixels off and fail.
        const offset = await wheel.evaluate((node) => node.firstElementChild!.scrollTop);
        const stop = Math.round(offset / row);
        expect(Math.abs(offset - stop * row)).toBeLessThan(1);
        await expect(wheel).toHaveAttribute('aria-valuetext', String(stop).padStart(2, '0'));
        return stop;
      };
      const hour = await turn(hours, 2.2);
      const minute = await turn(minutes, 1.2);
      // Each event carries both columns, so the first one still has 0 for the minutes. The
      // positions are plain numbers, without the leading zero of the labels.
      expect(await events()).toEqual([`time [${hour},0]`, `time [${hour},${minute}]`]);
      await expect(page.getByTestId('stored')).toHaveText(`${hour}:${minute}`);
    });
  }

  test(`a list is pulled down to refresh it, and told once that its end is near (${name})`, async ({
    page,
  }) => {
    const events = await open(page, 'Lists');
    const hand = await take(page);
    const list = page.getByTestId('list');

    // A pull of 30 is too short to refresh, and a drag along the strip that slips down by 10
    // belongs to the strip.
    await hand.drag(list, { y: 30 });
    await hand.drag(page.getByTestId('strip'), { x: -120, y: 10 });
    await expect
      .poll(() => page.getByTestId('strip').evaluate((node) => node.scrollLeft))
      .toBeGreaterThan(80);
    expect(await events()).toEqual([]);

    await hand.drag(list, { y: 200 });
    await expect.poll(events).toEqual(['refresh', 'refreshed']);
    // Jumps to the end at once. That is told a single time, as 'lower 20', and the small drag
    // further below must not tell it again.
    await list.evaluate((node) => (node.scrollTop = node.scrollHeight));
    await expect.poll(events).toEqual(['refresh', 'refreshed', 'lower 20']);
    await expect(page.getByText('row 39')).toBeAttached();
    await hand.drag(list, { y: 20 });
    expect(await events()).toEqual(['refresh', 'refreshed', 'lower 20']);
  });

  test(`pages turn one by one, round and round (${name})`, async ({ page }) => {
    const events = await open(page, 'Lists');
    const hand = await take(page);
    // Starting from page 0, three turns pass 1 and 2 and come round to 0.
    for (const turned of ['page 1', 'page 2', 'page 0']) {
      await hand.drag(page.getByTestId('swiper'), { x: -220 });
      // Each turn has to be told before the next drag begins, so no drag meets pages that have yet
      // to turn.
      await expect.poll(async () => (await events()).at(-1)).toBe(turned);
    }
  });
}

test('what one finger holds goes on while another one is elsewhere', async ({ page }) => {
  const events = await open(page, 'Presses');
  // Playwright's touchscreen can only tap, so held fingers are sent through the Chrome DevTools
  // protocol, which ties the test to Chromium.
  const cdp = await page.context().newCDPSession(page);
  const fingers: { x: number; y: number; id: number }[] = [];
  const touch = async (text: string) => {
    const { x, y } = (await page.getByText(text, { exact: true }).boundingBox())!;
    // The list only grows and is sent whole: a new touch has to name the fingers that are already
    // down. The ids 0, 1 and 2 tell them apart.
    fingers.push({ x, y, id: fingers.length });
    await cdp.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: fingers });
  };
  await touch('card');
  await expect.poll(events).toEqual(['card long press {"id":7}']);
  await touch('no long press');
  // The second finger rests on another element, and neither ends the card's press nor prints
  // anything. The third one lands on the card and does end it.
  expect(await events()).toHaveLength(1);
  await touch('card');
  await expect.poll(events).toEqual(['card long press {"id":7}', 'card press out {"id":7}']);
});

test('a tap that slips is none the less one, also in a browser that tells of the first pixel', async ({
  page,
}) => {
  const events = await open(page, 'Lists');
  const row = page.getByText('row 2', { exact: true });
  const hand = await finger(page);
  await hand.press(row, () =>
    row.evaluate((target) => {
      // Browsers may hold back a move this small, so both events are built by hand: a start at the
      // row's top and a move 2 pixels below it.
      const { x, y } = target.getBoundingClientRect();
      const tell = (name: string, clientY: number) => {
        const touches = [new Touch({ identifier: 0, target, clientX: x, clientY })];
        target.dispatchEvent(new TouchEvent(name, { touches, bubbles: true, cancelable: true }));
      };
      tell('touchstart', y);
      tell('touchmove', y + 2);
    }),
  );
  await expect.poll(events).toEqual(['row 2']);
});

test('keys press buttons and turn wheels', async ({ page }) => {
  let events = await open(page, 'Presses');
  // Names match as a part, so a button around the inner one can match too; the last in document
  // order is the inner one.
  await page.getByRole('button', { name: 'inner' }).last().focus();
  await page.keyboard.press('Space');
  await page.keyboard.press('Enter');
  expect(await events()).toEqual(['inner click {}', 'inner click {}']);

  events = await open(page, 'Wheels');
  const last = async () => (await events()).at(-1);
  const wheel = page.getByRole('spinbutton').first();
  await wheel.focus();
  // Three rows down and one up make 2. Only the last event is compared, as the number told on the
  // way depends on timing.
  for (const key of ['ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowUp']) await page.keyboard.press(key);
  await expect.poll(last).toBe('time [2,0]');
  await page.keyboard.press('End');
  await expect.poll(last).toBe('time [23,0]');
  // One row up and back before the wheel has begun to turn.
  await wheel.evaluate(async (node) => {
    // Listens before the keys are sent, or the end of the scrolling could be missed.
    const end = new Promise((resolve) => node.firstElementChild!.addEventListener('scrollend', resolve));
    // Sent from within the page in one go, since presses from outside would give the wheel time to
    // move in between. They cancel out, 23 to 22 to 23, so the ArrowUp that follows has to lead to
    // 22.
    for (const key of ['ArrowUp', 'ArrowDown']) {
      node.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true }));
    }
    await end;
  });
  await page.keyboard.press('ArrowUp');
  await expect.poll(last).toBe('time [22,0]');
});

test('a wheel that still turns counts as where it last stood', async ({ page }) => {
  const events = await open(page, 'Wheels');
  const [hours, minutes] = [page.getByRole('spinbutton').nth(0), page.getByRole('spinbutton').nth(1)];
  await hours.focus();
  await page.keyboard.press('End');
  await minutes.focus();
  await page.keyboard.press('ArrowDown');
  await expect.poll(async () => (await events()).at(-1)).toBe('time [23,1]');
  // Timing decides which column is told first: the minutes while the hours still count as 0, or
  // the hours at 23. The last event is the same either way.
  expect((await events())[0]).toMatch(/^time \[(0,1|23,0)\]$/);
});

test('a wheel shows what the page keeps', async ({ page }) => {
  const events = await open(page, 'Wheels');
  const minutes = page.getByRole('spinbutton').nth(1);
  const shown = () => minutes.getAttribute('aria-valuetext');

  await page.getByText('half past eight').click();
  await expect.poll(shown).toBe('30');
  // The column now ends at 09, so the wheel shows its last row for the stored 30. The 30 itself is
  // kept, and is back as soon as the column is long again.
  await page.getByText('shorten').click();
  await expect.poll(shown).toBe('09');
  await page.getByText('shorten').click();
  await expect.poll(shown).toBe('30');
  // Changes that come from the page turn the wheels without calling onChange.
  expect(await events()).toEqual([]);

  const refusing = page.getByRole('spinbutton').nth(2);
  await refusing.focus();
  await page.keyboard.press('ArrowDown');
  await expect.poll(events).toEqual(['refused']);
  // The page keeps [4], the row '05', so the wheel has to come back after the step it was refused.
  // The 'g' is its nextLabel.
  await expect(refusing).toHaveAttribute('aria-valuetext', '05g');
});

test('a text in the making is left alone', async ({ page }) => {
  const events = await open(page, 'Inputs');
  const cdp = await page.context().newCDPSession(page);
  const compose = async (...texts: string[]) => {
    for (const text of texts) {
      // Each call replaces the text in the making; the insertText after the loop is what commits
      // it.
      await cdp.send('Input.imeSetComposition', {
        text,
        selectionStart: text.length,
        selectionEnd: text.length,
      });
    }
    await cdp.send('Input.insertText', { text: texts.at(-1)! });
  };
  const name = page.getByLabel('name');
  await name.focus();
  await compose('x', 'xiao', 'xiao ju', '小橘');
  // Three unfinished stages came before the committed text, and none of them is told.
  await expect.poll(events).toEqual(['name "小橘"']);
  await compose('ni hao ma a ya', '你好吗啊呀呢');
  // The field holds 2 characters and 6 are committed, but only 5 fit: it ends at 7. The cut comes
  // after the composition, not during it.
  await expect(name).toHaveValue('小橘你好吗啊呀');
  expect(await events()).toEqual(['name "小橘"', 'name "小橘你好吗啊呀"']);
});

test('a field shows what the page keeps, and a button leaves it the focus', async ({ page }) => {
  await open(page, 'Inputs');
  const [phone, fixed, own] = [page.getByLabel('phone'), page.getByLabel('fixed'), page.getByLabel('own')];
  await phone.pressSequentially('138');
  await expect(phone).toHaveValue('138');
  await phone.pressSequentially('x');
  // After the x the page keeps an empty text, and the field has to show that instead of the typed
  // 138x.
  await expect(phone).toHaveValue('');
  await fixed.pressSequentially('3');
  await expect(fixed).toHaveValue('12');

  await own.pressSequentially('secret');
  // Puts the caret before the final t. The '!' lands there only if neither the click on the eye
  // nor the change of type moves the caret.
  await own.press('ArrowLeft');
  await page.getByLabel('eye').click();
  await expect(own).toBeFocused();
  await expect(own).toHaveAttribute('type', 'text');
  await page.keyboard.type('!');
  await expect(own).toHaveValue('secre!t');
});

test('sheets answer once', async ({ page }) => {
  const events = await open(page, 'Sheets');
  // A point near the corner, beside the sheet. `force` is needed because what covers the page
  // takes the click instead of the body.
  const besides = { position: { x: 10, y: 10 }, force: true };

  await page.getByText('choose a fruit').click();
  await page.getByText('取消').click();
  await page.getByText('choose a fruit').click();
  await page.getByText('确定').click();
  // The cancelled choice has printed nothing; only the confirmed one is told.
  await expect.poll(events).toEqual(['fruit 0']);

  // What the wheel shows counts, also while it still turns.
  await page.getByText('2024-02-29').click();
  const year = page.getByRole('spinbutton').first();
  await expect(year).toHaveAttribute('aria-valuetext', '2024年');
  await year.focus();
  await page.keyboard.press('ArrowDown');
  await expect(year).toHaveAttribute('aria-valuetext', '2025年');
  await page.getByText('确定').click();
  // 2025 has no 29 February, so the day falls back to the 28th.
  await expect.poll(events).toEqual(['fruit 0', 'day "2025-02-28"']);

  // What has just come takes no taps yet: the second half of a double tap doesn't close it again.
  await page.getByText('open sheet').dblclick();
  await page.getByText('ask').click({ trial: true });
  // Two clicks beside the sheet count as one closing: the check below expects one 'sheet closed'
  // for them and one for Escape.
  await page.locator('body').dblclick(besides);
  await expect(page.getByText('ask')).toBeHidden();
  await page.getByText('open sheet').click();
  await page.getByText('ask').waitFor();
  await page.keyboard.press('Escape');
  await expect(page.getByText('ask')).toBeHidden();
  expect((await events()).slice(2)).toEqual(['sheet closed', 'sheet closed']);

  await page.getByText('action sheet').click();
  await page.getByText('拍照').click();
  await page.getByText('action sheet').click();
  await page.getByText('拍照').click({ trial: true });
  await page.locator('body').click(besides);
  // The picked entry answers 0, and the click beside the sheet answers 2.
  await expect.poll(async () => (await events()).slice(4)).toEqual(['chosen 0', 'chosen 2']);
});

test('sheets take the keyboard, one above the other, and give it back', async ({ page }) => {
  await open(page, 'Sheets');
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const press = async (...keys: string[]) => {
    for (const key of keys) await page.keyboard.press(key);
  };
  await button('open sheet').focus();
  await press('Enter', 'Tab');
  await expect(page.getByPlaceholder('in the sheet')).toBeFocused();
  // Tab leads from the field to 'ask', Enter opens the second sheet, and the last Tab enters it.
  await press('Tab', 'Enter', 'Tab');
  await expect(button('yes')).toBeFocused();
  // Neither the sheet below nor the page is within reach.
  await press('Shift+Tab', 'Shift+Tab');
  // The body's text contains 'ask' too, so this also fails when the focus has dropped back to the
  // body.
  expect(await page.evaluate(() => document.activeElement!.textContent)).not.toMatch(/ask|toast/);
  await button('yes').focus();
  await press('Enter');
  // Each sheet gives the focus back to the button that opened it, the upper one first.
  await expect(button('ask')).toBeFocused();
  await press('Escape');
  await expect(button('open sheet')).toBeFocused();
});

test('a sheet rises above the keyboard', async ({ page }) => {
  await open(page, 'Sheets');
  await page.getByText('open sheet').click();
  const field = page.getByPlaceholder('in the sheet');
  // Measured from the top of the window, so a field that rises gives a smaller number: 700 becomes
  // 400 with a keyboard of 300.
  const bottom = async () => {
    const box = (await field.boundingBox())!;
    return Math.round(box.y + box.height);
  };
  // A click waits until the sheet stands still.
  await field.click();
  const before = await bottom();
  await raiseKeyboard(page, 300);
  await expect.poll(bottom).toBe(before - 300);
});
