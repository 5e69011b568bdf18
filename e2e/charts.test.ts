// About: charts

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { closeBrowser, journey } from './journey';

after(closeBrowser);

test('a point of a chart is found by a finger and by the arrow keys, and its marker opens the entry', () =>
  journey(async ({ sandbox, page }) => {
    await page.goto(`${sandbox.url}/?catalogue=lineChart`);
    const chart = page.getByLabel('Body weight', { exact: true });
    const box = await chart.boundingBox();
    assert.ok(box);
    // A little beside the point in the middle.
    await page.touchscreen.tap(box.x + box.width * 0.5, box.y + 60);
    await page.getByText('Day 45').click();
    await page.getByText('Opened: Day 45').waitFor();

    await chart.press('ArrowRight');
    assert.equal(await chart.getAttribute('aria-valuetext'), '81.2 kg Day 58');
    await chart.press('Enter');
    await page.getByText('Opened: Day 58').waitFor();
  }));
