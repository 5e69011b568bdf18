// About: list

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { closeBrowser, type Journey, journey } from './journey';
import { fingerOf, glide, middleOf, mouseOf } from './pointers';

after(closeBrowser);

/**
 * The entry is scrolled into view first because the pointers work with coordinates in the visible
 * part of the page.
 */
const openEntry = async ({ page, sandbox }: Journey, title: string) => {
  await page.goto(`${sandbox.url}/?catalogue=draggableSectionList`);
  const entry = page.getByTestId(`catalogue/${title}`);
  await entry.scrollIntoViewIfNeeded();
  return entry;
};

const pointers = { mouse: mouseOf, finger: fingerOf };

for (const [name, pointerOf] of Object.entries(pointers)) {
  test(`items can be dragged with a ${name} between three sections, also into an empty one`, () =>
    journey(async (it) => {
      const entry = await openEntry(it, 'Items in sections');
      const pointer = await pointerOf(it);
      // The result names section and row, both counted from 0. "From 2.1 to 0.1" is the second row
      // of the third section, moved to the second row of the first. Positions are measured again
      // for each drag, since the previous drop has shifted the rows.
      const drag = async (item: string, target: string, result: string) => {
        const start = await middleOf(entry.getByLabel(`Move ${item}`, { exact: true }));
        await pointer.down(start);
        await glide(it, pointer, start, await middleOf(entry.getByText(target, { exact: true })));
        await pointer.up();
        await entry.getByText(result, { exact: true }).waitFor();
      };
      const emptyText = entry.getByText(/^Nothing here yet/);

      await drag('Calories', 'Body weight', 'From 2.1 to 0.1');
      // The middle section has no row to aim at, so the drop goes to its heading and the item gets
      // row 0.
      await drag('Steps', 'BELOW THE FOLD', 'From 0.3 to 1.0');
      assert.equal(await emptyText.count(), 0);
      await drag('Steps', 'Resting heart rate', 'From 1.0 to 2.1');
      await emptyText.waitFor();
      assert.match(
        await entry.innerText(),
        /Things to do\s+Calories\s+Body weight\s+Sleep\s+BELOW.*\s+Nothing.*\s+HIDDEN\s+Resting heart rate\s+Steps\s+Blood/,
      );
    }));
}

test('dragging a row to the edge scrolls a long list, and the row stays where it is dropped', () =>
  journey(async (it) => {
    const entry = await openEntry(it, 'A year of days');
    const pointer = await fingerOf(it);
    const box = await entry.boundingBox();
    assert.ok(box);
    const start = await middleOf(entry.getByText('Run 1', { exact: true }));
    const middle = { x: start.x, y: box.y + box.height / 2 };

    // The finger lies on the text of the row, not on a "Move" handle as above, and rests for 700
    // ms before it moves.
    await pointer.down(start);
    await it.page.waitForTimeout(700);
    await glide(it, pointer, start, { x: start.x, y: box.y + box.height - 5 });
    // Scroll so far that the list no longer renders the row's old position.
    await entry.getByText('Day 40', { exact: true }).waitFor();
    // Leaving the edge ends the scrolling. The pause before the release lets the list come to
    // rest, so that the drop is compared with a list that stands still.
    await pointer.move(middle);
    await it.page.waitForTimeout(400);
    await pointer.up();
    await it.page.waitForTimeout(400);

    const row = await middleOf(entry.getByText('Run 1', { exact: true }));
    assert.ok(Math.abs(row.y - middle.y) < 80, `let go at ${middle.y}, it lies at ${row.y}`);
  }));
