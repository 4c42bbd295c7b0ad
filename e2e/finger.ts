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
  /** While it presses. */
  slide(way: Partial<Point>): Promise<void>;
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
  let at: Point;
  const slide = async ({ x = 0, y = 0 }: Partial<Point>) => {
    for (let step = 1; step <= STEPS; step++) {
      await touch('touchMove', { x: at.x + (x * step) / STEPS, y: at.y + (y * step) / STEPS });
      await page.waitForTimeout(STEP_MS);
    }
  };
  return {
    async press(place, held) {
      at = await middleOf(place);
      await touch('touchStart', at);
      await hold(page, held);
      await touch('touchEnd');
    },
    slide,
    async drag(place, way, holdMs = 0) {
      at = await middleOf(place);
      const start = touch('touchStart', at);
      if (holdMs) await start.then(() => page.waitForTimeout(holdMs));
      await slide(way);
      await start;
      await page.waitForTimeout(REST_MS);
      await touch('touchEnd');
    },
  };
}

export async function mouse(page: Page): Promise<Hand> {
  let at: Point;
  const moveTo = async (place: Locator) => {
    at = await middleOf(place);
    await page.mouse.move(at.x, at.y);
  };
  const slide = ({ x = 0, y = 0 }: Partial<Point>) => page.mouse.move(at.x + x, at.y + y, { steps: STEPS });
  return {
    async press(place, held) {
      await moveTo(place);
      await page.mouse.down();
      await hold(page, held);
      await page.mouse.up();
    },
    slide,
    async drag(place, way, holdMs = 0) {
      await moveTo(place);
      // On a busy machine, whoever waits for each answer holds instead.
      const down = page.mouse.down();
      if (holdMs) await down.then(() => page.waitForTimeout(holdMs));
      await Promise.all([down, slide(way)]);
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
