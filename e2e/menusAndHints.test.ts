import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { closeBrowser, journey } from './journey';

after(closeBrowser);

test('a menu of the header opens under it, hands over the choice, and closes', () =>
  journey(async ({ sandbox, page }) => {
    await page.goto(`${sandbox.url}/?catalogue=headerDropdown`);
    await page.getByText('Mia Shore').click();
    const item = page.getByTestId('test:id/header_dropdown_menu_item-Ben_Shore');
    await item.click();
    await page.getByRole('heading', { name: 'Ben Shore' }).waitFor();
    await item.waitFor({ state: 'detached' });

    // A long one scrolls inside the window, and the back button closes it.
    await page.getByTestId('test:id/nav_bar_timer').click();
    await page.getByText('5:00', { exact: true }).click();
    await page.getByRole('heading', { name: '5:00' }).waitFor();
    await page.getByTestId('test:id/nav_bar_timer').click();
    await page.getByText('Start stopwatch').waitFor();
    await page.goBack();
    await page.getByText('Start stopwatch').waitFor({ state: 'detached' });
  }));

test('a context menu grows beside its button, and closes on a press beside it', () =>
  journey(async ({ sandbox, page }) => {
    await page.goto(`${sandbox.url}/?catalogue=menu`);
    await page.getByText('Press for a menu').click();
    await page.getByText('Forward').waitFor();
    await page.mouse.click(380, 800);
    await page.getByText('Forward').waitFor({ state: 'detached' });
    await page.getByText('Press for a menu').click();
    await page.getByText('Forward').click();
    await page.getByText('Reply').waitFor({ state: 'detached' });
    await page.getByText('Forward').waitFor();
  }));

test('a hint points at its control, and is shown once', () =>
  journey(async ({ sandbox, page }) => {
    await page.goto(`${sandbox.url}/?catalogue=guide`);
    const control = page.getByText('Where there is room');
    // Under the hint nothing but the hint can be reached.
    const at = await control.boundingBox();
    await control.click();
    const bubble = page.getByTestId('test:id/GUIDE_TIMELINE_FIRST_ENTER');
    // It is there before it has grown.
    await page.waitForTimeout(800);
    const from = await bubble.boundingBox();
    assert.ok(at && from);
    const middle = at.x + at.width / 2;
    assert.ok(from.x < middle && middle < from.x + from.width);
    const gap = Math.max(at.y - (from.y + from.height), from.y - (at.y + at.height));
    assert.ok(gap >= 0 && gap < 30, `${gap} away`);

    await page.getByText('Got it!').click();
    await bubble.waitFor({ state: 'detached' });
    await control.click();
    await page.getByText('Three steps').click();
    for (const label of ['Next', 'Next', 'Got it!']) await page.getByText(label).click();
    await page.getByText('Got it!').waitFor({ state: 'detached' });
  }));
