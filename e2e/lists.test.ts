// About: list

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Locator } from 'playwright-core';
import { closeBrowser, inBrowser, type Journey, journey, mainWay } from './journey';

after(closeBrowser);

const openEntry = async ({ page, sandbox }: Journey, title: string) => {
  await page.goto(`${sandbox.url}/?catalogue=list`);
  // Each entry of the catalogue has its title in its test id. The tests search within the entry,
  // so equal texts elsewhere on the page don't matter.
  const entry = page.getByTestId(`catalogue/${title}`);
  await entry.scrollIntoViewIfNeeded();
  return entry;
};

type Place = { x: number; y: number };
/** Returns the position of a text after it has stopped moving. */
const placeOf = async (entry: Locator, text: string) => {
  // Positions are relative to the visible part of the page, so they change when a list scrolls.
  // They are rounded, so that fractions of a pixel don't count as movement.
  const measure = async () => {
    const box = await entry.getByText(text, { exact: true }).boundingBox();
    assert.ok(box, `${text} is not drawn`);
    return { x: Math.round(box.x), y: Math.round(box.y) };
  };
  let place = await measure();
  // Measures every 150 ms until two measurements in a row are equal. With y values of 400, 380 and
  // 380, the third one ends the loop.
  for (;;) {
    await entry.page().waitForTimeout(150);
    const next = await measure();
    if (next.x === place.x && next.y === place.y) return place;
    place = next;
  }
};

/** Allows one pixel of difference, because a phone has a higher resolution than the page. */
const staysAt = (place: Place, before: Place) =>
  assert.ok(Math.abs(place.x - before.x) + Math.abs(place.y - before.y) <= 1, `${place.y} instead of ${before.y}`);

test('a list that adds rows at its start keeps its scroll position, also at the very start', () =>
  journey(async (it) => {
    const entry = await openEntry(it, 'A list that grows at its start');
    const grow = () => entry.getByText('Load the month before').click();
    // The list has not been scrolled yet, so this is the case at the very start. The first day
    // must stay in place although rows are added above it.
    const start = await placeOf(entry, 'Day 1');
    await grow();
    staysAt(await placeOf(entry, 'Day 1'), start);

    // The wheel acts on whatever is under the mouse, so the mouse must be over the list first.
    await entry.getByText('Day 1', { exact: true }).hover();
    await it.page.mouse.wheel(0, -900);
    const above = await placeOf(entry, 'Day -9');
    await grow();
    staysAt(await placeOf(entry, 'Day -9'), above);
  }));

test('a chat scrolls to a new message only if it was scrolled to the end', () =>
  journey(async (it) => {
    const entry = await openEntry(it, 'A chat');
    const receive = () => entry.getByText('Receive a message').click();
    await receive();
    await entry.getByText('Message 61').hover();
    // Moves away from the end, so the two messages that follow must not scroll the chat.
    await it.page.mouse.wheel(0, -500);
    const reading = await placeOf(entry, 'Message 55');
    await receive();
    await receive();
    staysAt(await placeOf(entry, 'Message 55'), reading);
  }));

inBrowser('the actions behind a row can be reached by mouse and by keyboard', () =>
  journey(async (it) => {
    const { page } = it;
    const entry = await openEntry(it, 'Swipeable rows');
    // Two fingers on a trackpad drag a row without a mouse button. The click after that must count.
    const oatmeal = entry.getByText('Oatmeal', { exact: true });
    await oatmeal.evaluate((row) => {
      // The two values describe the same movement in opposite directions: -51 is 17 times -3.
      const scroll = { bubbles: true, deltaY: 17, wheelDeltaY: -51 };
      for (let step = 0; step < 3; step += 1) row.dispatchEvent(new WheelEvent('wheel', scroll));
    });
    // Lets the scroll gesture end before the click, so that the two are separate.
    await page.waitForTimeout(500);
    await oatmeal.click();
    await entry.getByText('Oatmeal again').waitFor();

    const closed = await placeOf(entry, 'Oatmeal');
    // An open row has moved to the left, so its text starts further left than the closed "Oatmeal"
    // row did. This works for the other rows too, because their texts start at the same x.
    const isOpen = async (food: string) => (await placeOf(entry, food)).x < closed.x;

    await page.mouse.move(300, closed.y + 10);
    await page.mouse.down();
    // Drags 140 pixels to the left in ten moves. A single jump would give the row no movement to
    // follow.
    await page.mouse.move(160, closed.y + 10, { steps: 10 });
    await page.mouse.up();
    assert.ok(await isOpen('Oatmeal'));
    // The one match comes from the click further above. A second would mean that releasing the
    // mouse counted as a press.
    assert.equal(await entry.getByText(/again/).count(), 1, 'the end of the drag pressed the row');

    // Index 1 is the button of the second row. Focusing it by keyboard must open its row and close
    // the one that the mouse has opened.
    await entry.getByRole('button', { name: 'Delete' }).nth(1).focus();
    assert.ok(await isOpen('Blueberries'));
    assert.ok(!(await isOpen('Oatmeal')));
    await page.keyboard.press('Enter');
    await entry.getByText('Blueberries').waitFor({ state: 'detached' });
    // One of four rows was deleted, so three buttons are left.
    assert.equal(await entry.getByRole('button', { name: 'Delete' }).count(), 3);
  }),
);

mainWay('screen readers get the selected state of a row, and the expanded state of a section', () =>
  journey(async ({ page, sandbox }) => {
    await page.goto(`${sandbox.url}/?catalogue=selectable`);
    const row = page.getByTestId('test:id/selectable_item_button-Most_popular');
    assert.equal(await row.getAttribute('aria-selected'), 'false');
    await row.click();
    assert.equal(await row.getAttribute('aria-selected'), 'true');

    await page.goto(`${sandbox.url}/?catalogue=listReimagine`);
    for (const title of [
      page.getByTestId(/action_section_title_collapse/),
      page.getByTestId(/expandable_menu_item-CURR/),
    ]) {
      // Both kinds of section start expanded, so one click must collapse them.
      assert.equal(await title.getAttribute('aria-expanded'), 'true');
      await title.click();
      assert.equal(await title.getAttribute('aria-expanded'), 'false');
    }
  }),
);
