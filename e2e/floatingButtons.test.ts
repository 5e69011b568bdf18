// About: screen

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { closeBrowser, journey, mainWay, until } from './journey';
import { restingMiddleOf } from './pointers';

after(closeBrowser);

/** Returns the position of the chat button. `undefined` while it is hidden. */
const topOfHead = async (page: Page) => {
  const box = await page.getByLabel(/^Message your trainer/).boundingBox();
  return box && box.x < 390 ? box.y : undefined;
};

mainWay('floating buttons hide while a list is scrolled, and cover nothing at its end', () =>
  journey(async ({ page, open }) => {
    await open('fullClient');
    await page.getByLabel(/^Notifications/).click();
    await page.getByText('Tara Brook has sent you a message.').waitFor();
    await until(() => topOfHead(page));

    await page.mouse.move(195, 400);
    const scroll = () => page.mouse.wheel(0, 300);
    await until(async () => {
      await scroll();
      return !(await topOfHead(page));
    }, 'the chat head is out of the way');

    // The list loads more items at its end.
    const last = page.getByText('The challenge is over');
    await until(async () => {
      await scroll();
      return last.isVisible();
    });
    for (let times = 0; times < 5; times += 1) await scroll();
    await until(() => topOfHead(page), 'the chat head is back');
    const row = await last.boundingBox();
    const head = await topOfHead(page);
    assert.ok(row && head && row.y + row.height < head, 'the last row stands above the chat head');
  }),
);

test("after its opening animation, a screen isn't higher than the window, and its last item can be pressed", () =>
  journey(async ({ page, open }) => {
    await open('fullClient');
    await page.getByRole('tab', { name: 'More' }).tap();
    await page.getByText('Settings and notifications', { exact: true }).tap();
    await page.getByText('Remind me at').waitFor();
    await until(() => topOfHead(page));
    const head = await restingMiddleOf(page.getByLabel(/^Message your trainer/));
    assert.equal(await page.evaluate(() => document.documentElement.scrollHeight), page.viewportSize()?.height);
    // `tap()` would scroll to the button first.
    await page.touchscreen.tap(head.x, head.y);
    await page.getByText('Deal. See you at nine?').waitFor();
  }));
