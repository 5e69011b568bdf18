// About: sheets, dialogs

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Locator } from 'playwright-core';
import { closeBrowser, journey, systems, until } from './journey';
import { glide, mouseOf, restingMiddleOf } from './pointers';

after(closeBrowser);

const gone = (element: Locator) => element.waitFor({ state: 'detached' });

test('a bottom sheet can be dragged up to its last row and down to close it, and the back button closes it first', () =>
  journey(async (it) => {
    const { sandbox, page } = it;
    await page.goto(`${sandbox.url}/?catalogue=sheet`);
    const header = page.getByTestId('test:id/sheet_base_header_view');
    const mouse = mouseOf(it);
    const drag = async (by: number) => {
      const start = await restingMiddleOf(header.getByText('Choose a club'));
      await mouse.down(start);
      await glide(it, mouse, start, { x: start.x, y: start.y + by });
      await mouse.up();
    };
    const lastRow = page.getByText('30. Market Hall').last();

    await page.getByText('Sheet that opens half').click();
    await drag(-500);
    await restingMiddleOf(header);
    await page.mouse.move(195, 500);
    await until(async () => {
      await page.mouse.wheel(0, 500);
      return (await restingMiddleOf(lastRow)).y < 820;
    });
    await lastRow.click();
    // On a slow machine, a drag can be interrupted. So try again.
    await until(async () => {
      await drag(790).catch(() => undefined);
      await page.waitForTimeout(500);
      return (await header.count()) === 0;
    });

    await page.getByText('Short sheet').click();
    await header.getByText('Choose a club').hover();
    await page.goBack();
    await gone(header);
    await page.getByText('Short sheet').waitFor();
  }));

test('a low sheet stays open while a tablet is being turned', () =>
  journey(
    async ({ sandbox, page }) => {
      await page.setViewportSize({ width: 800, height: 1280 });
      await page.goto(`${sandbox.url}/?catalogue=sheet`);
      await page.getByText('Short sheet').click();
      const header = page.getByTestId('test:id/sheet_base_header_view');
      await restingMiddleOf(header);
      await page.setViewportSize({ width: 1280, height: 800 });
      // Wait longer than the closing animation.
      await page.waitForTimeout(1000);
      assert.equal(await header.count(), 1);
    },
    { size: 'tablet' },
  ));

test('a shared sheet that opens again during its closing animation shows the new record and stays open', () =>
  journey(async ({ sandbox, page }) => {
    await page.goto(`${sandbox.url}/?catalogue=sheets`);
    await page.getByText('Sheet that is opened from anywhere').click();
    await page.getByText('Next meal').click();
    await page.getByText('Lentil soup').click();
    // Wait longer than the first sheet's closing animation.
    await page.waitForTimeout(1000);
    assert.equal(await page.getByTestId('test:id/sheet_header_title').textContent(), 'Lunch');
    await page.getByText('Close', { exact: true }).click();
    await gone(page.getByText('Lentil soup'));
  }));

for (const os of systems) {
  test(`an option menu on ${os} reports only one selection`, () =>
    journey(
      async ({ sandbox, page }) => {
        await page.goto(`${sandbox.url}/?catalogue=actionsheet`);
        const open = () => page.getByText('Workout menu').click();
        const rows = page.locator('[data-testid^="test:id/action_sheet_item"]');

        await open();
        await page.getByText('Mark as complete').dblclick();
        await gone(rows.first());
        await open();
        await page.getByText('Repeat', { exact: true }).click();
        await page.getByText('Every week').click();
        await gone(rows.first());
        await open();
        await restingMiddleOf(rows.first());
        await page.mouse.click(195, 200);
        await gone(rows.first());
        assert.equal(await page.getByText(/^Chosen/).textContent(), 'Chosen: complete, weekly, cancelled');
      },
      { os },
    ));
}

test("a text prompt doesn't accept an empty name", () =>
  journey(async ({ sandbox, page }) => {
    await page.goto(`${sandbox.url}/?catalogue=dialogs`);
    await page.getByText('Text prompt').click();
    const field = page.getByLabel('Rename workout').getByRole('textbox');
    const rename = page.getByRole('button', { name: 'Rename' });
    await field.fill('  ');
    assert.equal(await rename.isDisabled(), true);
    await field.fill('Legs');
    await rename.click();
    await gone(rename);
    await page.getByText('Legs', { exact: true }).waitFor();
  }));
