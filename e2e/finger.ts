import { type CDPSession, type Locator, type Page } from '@playwright/test';

interface Point {
  x: number;
  y: number;
}

const middleOf = async (place: Locator): Promise<Point> => {
  const box = (await place.boundingBox())!;
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
};

/** Holds or drags from the middle of a place, as a person does: by finger or with the mouse. */
export interface Hand {
  /** For so many milliseconds, or until that has come which it is held for. */
  press(place: Locator, held: number | (() => Promise<unknown>)): Promise<void>;
  /** `holdMs`: how long it rests before it moves. */
  drag(place: Locator, way: Partial<Point>, holdMs?: number): Promise<void>;
}

const STEPS = 10;
const STEP_MS = 16;
/** A hand that rests before it lets go throws nothing. */
const REST_MS = 150;

const hold = (page: Page, held: number | (() => Promise<unknown>)) =>
  typeof held === 'number' ? page.waitForTimeout(held) : held();

export async function finger(page: Page): Promise<Hand> {
  const cdp: CDPSession = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    cdp.send('Input.dispatchTouchEvent', { type, touchPoints });
  return {
    async press(place, held) {
      await touch('touchStart', await middleOf(place));
      await hold(page, held);
      await touch('touchEnd');
    },
    async drag(place, { x = 0, y = 0 }, holdMs = 0) {
      const from = await middleOf(place);
      const start = touch('touchStart', from);
      if (holdMs) await start.then(() => page.waitForTimeout(holdMs));
      for (let step = 1; step <= STEPS; step++) {
        await touch('touchMove', { x: from.x + (x * step) / STEPS, y: from.y + (y * step) / STEPS });
        await page.waitForTimeout(STEP_MS);
      }
      await start;
      await page.waitForTimeout(REST_MS);
      await touch('touchEnd');
    },
  };
}

export async function mouse(page: Page): Promise<Hand> {
  const moveTo = async (place: Locator) => {
    const from = await middleOf(place);
    await page.mouse.move(from.x, from.y);
    return from;
  };
  return {
    async press(place, held) {
      await moveTo(place);
      await page.mouse.down();
      await hold(page, held);
      await page.mouse.up();
    },
    async drag(place, { x = 0, y = 0 }, holdMs = 0) {
      const from = await moveTo(place);
      // On a busy machine, whoever waits for each answer holds instead.
      const down = page.mouse.down();
      if (holdMs) await down.then(() => page.waitForTimeout(holdMs));
      await Promise.all([down, page.mouse.move(from.x + x, from.y + y, { steps: STEPS })]);
      await page.waitForTimeout(REST_MS);
      await page.mouse.up();
    },
  };
}

/** What the keyboard of a phone does to a page in the browser: less of it can be seen. */
export const raiseKeyboard = (page: Page, height: number) =>
  page.evaluate((covered) => {
    const seen = window.visualViewport!;
    const left = seen.height - covered;
    Object.defineProperty(seen, 'height', { get: () => left });
    seen.dispatchEvent(new Event('resize'));
  }, height);
