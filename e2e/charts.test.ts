// About: charts

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { closeBrowser, type Journey, journey, mainWay } from './journey';

// Registered at the top level, so it runs once after both tests and not between them.
after(closeBrowser);

/** Taps the chart, slightly beside the point in the middle. */
const tapChart = async ({ sandbox, page }: Journey) => {
  await page.goto(`${sandbox.url}/?catalogue=lineChart`);
  const chart = page.getByLabel('Body weight', { exact: true });
  const box = await chart.boundingBox();
  // boundingBox gives null for an element that isn't visible, and the tap needs real numbers.
  assert.ok(box);
  // The tap takes page coordinates, so the offset of the chart is added to half of its width and
  // to 60 pixels from its top.
  await page.touchscreen.tap(box.x + box.width * 0.5, box.y + 60);
  return chart;
};

mainWay('a touch selects a point of a chart, and its marker opens the entry', () =>
  journey(async (it) => {
    await tapChart(it);
    await it.page.getByText('Day 45').click();
    await it.page.getByText('Opened: Day 45').waitFor();
  }),
);

test('the arrow keys select the next point of the chart', () =>
  journey(async (it) => {
    const chart = await tapChart(it);
    // Pressing a key through the locator focuses the chart first, so the arrow continues from the
    // point that the touch selected: from Day 45 to Day 58.
    await chart.press('ArrowRight');
    assert.equal(await chart.getAttribute('aria-valuetext'), '81.2 kg Day 58');
    await chart.press('Enter');
    await it.page.getByText('Opened: Day 58').waitFor();
  }));
