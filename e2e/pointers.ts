import assert from 'node:assert/strict';
import type { Locator, Page } from 'playwright-core';
import { isAndroid, type Journey } from './journey';

type Point = { x: number; y: number };
/** A finger or a mouse that is pressed, moved and released. */
export type Pointer = {
  down: (at: Point) => Promise<unknown>;
  move: (to: Point) => Promise<unknown>;
  up: () => Promise<unknown>;
};

export const mouseOf = ({ page }: Journey): Pointer => ({
  down: ({ x, y }) => page.mouse.move(x, y).then(() => page.mouse.down()),
  move: ({ x, y }) => page.mouse.move(x, y),
  up: () => page.mouse.up(),
});

const touchOf = async ({ page, context }: Journey) => {
  const devtools = await context.newCDPSession(page);
  return (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Point[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints });
};

export const fingerOf = async (it: Journey): Promise<Pointer> => {
  const touch = await touchOf(it);
  return {
    down: (at) => touch('touchStart', at),
    move: (to) => touch('touchMove', to),
    up: () => touch('touchEnd'),
  };
};

/** Moves two fingers apart or together. `from` and `to` are their distances from the centre. */
export const pinch = async (it: Journey, { x, y }: Point, from: number, to: number) => {
  const touch = await touchOf(it);
  const fingers = (way: number) => [-1, 1].map((side) => ({ x: x + side * way, y, id: side + 1 }));
  await touch('touchStart', ...fingers(from));
  for (let step = 1; step <= 10; step += 1) {
    await touch('touchMove', ...fingers(from + ((to - from) * step) / 10));
    await it.page.waitForTimeout(20);
  }
  await touch('touchEnd');
};

export const middleOf = async (element: Locator): Promise<Point> => {
  const box = await element.boundingBox();
  assert.ok(box, 'it is not drawn');
  return { x: box.x + box.width / 2, y: box.y + box.height / 2 };
};

/** Returns the centre of an element after it has stopped moving. */
export const restingMiddleOf = async (element: Locator): Promise<Point> => {
  for (let last = await middleOf(element); ; ) {
    await element.page().waitForTimeout(150);
    const now = await middleOf(element);
    if (now.x === last.x && now.y === last.y) return now;
    last = now;
  }
};

/**
 * Selects a row of a picker wheel. First waits for the sheet's opening animation, because the browser would scroll a moving
 * sheet. Then scrolls a half hidden row into view, because its centre may be below the phone's navigation bar, and waits until
 * the wheel knows its new scroll position.
 */
export const turnWheel = async (page: Page, row: string) => {
  const label = page.getByText(row, { exact: true }).last();
  await restingMiddleOf(label);
  await label.scrollIntoViewIfNeeded();
  await label.evaluate(async (text) => {
    const seen = await new Promise<number>((resolve) => {
      new IntersectionObserver(([{ intersectionRatio }]) => resolve(intersectionRatio)).observe(text);
    });
    const alone: object = { container: 'nearest' };
    if (seen < 0.9) text.scrollIntoView({ block: 'center', ...alone });
  });
  await page.evaluate(() => new Promise(requestAnimationFrame));
  await restingMiddleOf(label);
  await label.click();
};

/**
 * Selects a row of a list. On iOS the list is a wheel, often with a button that confirms the row. On Android, a press selects
 * it.
 */
export const chooseRow = async (page: Page, row: string, confirm?: string) => {
  if (isAndroid) return page.getByText(row, { exact: true }).last().click();
  await turnWheel(page, row);
  if (confirm) await page.getByText(confirm, { exact: true }).last().click();
};

/** Confirms a typed date or time. On Android, the confirmation is in a separate dialog. */
export const takeTime = (page: Page) =>
  page
    .getByText(isAndroid ? 'OK' : 'Apply', { exact: true })
    .last()
    .click();

export const glide = async ({ page }: Journey, pointer: Pointer, from: Point, to: Point) => {
  for (let step = 1; step <= 10; step += 1) {
    await pointer.move({ x: from.x + ((to.x - from.x) * step) / 10, y: from.y + ((to.y - from.y) * step) / 10 });
    await page.waitForTimeout(20);
  }
};

/** Drags a slider to a share of its length with one finger. */
export const slide = async (it: Journey, slider: Locator, share: number) => {
  const finger = await fingerOf(it);
  const start = await restingMiddleOf(slider);
  const box = await slider.boundingBox();
  assert.ok(box);
  await finger.down(start);
  await glide(it, finger, start, { x: box.x + box.width * share, y: start.y });
  await finger.up();
};
