// About: clientHome, addMenu

import assert from 'node:assert/strict';
import { after } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateTo } from '@/common/navigation/actions';
import { closeBrowser, inBrowser, journey, send, until, untilHome } from './journey';

after(closeBrowser);

inBrowser('the keyboard focus stays on the visible screen, and returns to its place after going back', () =>
  journey(async ({ page, open }) => {
    await open('trainer');
    await page.getByText('VIEW ALL').waitFor();
    await page.getByRole('tab', { name: 'Clients' }).click();
    const client = page.getByRole('button', { name: /^Ada Abbott/ });
    await client.waitFor();
    const holder = () => page.evaluate(() => document.activeElement?.textContent ?? '');
    const passed: string[] = [];
    for (let press = 0; press < 10; press += 1) {
      await page.keyboard.press('Tab');
      passed.push(await holder());
    }
    // A button of the previous tab.
    assert.ok(!passed.includes('VIEW ALL'), passed.join());

    await client.focus();
    await page.keyboard.press('Enter');
    await page.getByRole('tab', { name: 'Details' }).waitFor();
    await page.goBack();
    await until(async () => (await holder()).startsWith('Ada Abbott'), 'the focus is on the client again');
  }),
);

const nameInFocus = (page: Page) =>
  page.evaluate(() => {
    const { activeElement } = document;
    return activeElement?.getAttribute('aria-label') ?? activeElement?.textContent ?? '';
  });
const tabTo = async (page: Page, isThere: (name: string) => boolean, most: number) => {
  const passed: string[] = [];
  while (!isThere(passed.at(-1) ?? '')) {
    assert.ok(passed.length < most, passed.join());
    await page.keyboard.press('Tab');
    passed.push(await nameInFocus(page));
  }
  return passed;
};

inBrowser('the redesigned home screen has headings, and its days are a single stop for the Tab key', () =>
  journey(async ({ page, open, errors }) => {
    await open('clubClient&look=redesigned');
    const hint = page.getByText('Got it!');
    await hint.click();
    // The hint keeps the focus until it has closed.
    await hint.waitFor({ state: 'detached' });
    await until(async () => (await page.title()) === 'Home – Quillmoor');
    for (const name of ['Available Classes', 'Book & Reserve', 'My Groups', 'My Progress', 'Accomplishments'])
      await page.getByRole('heading', { name, level: 2 }).waitFor();
    // Tiles that can be pressed as a whole contain a button for the keyboard.
    assert.equal(await page.locator('[role="presentation"][tabindex="0"]').count(), 0);

    const today = await page.getByRole('button', { pressed: true }).getAttribute('aria-label');
    const passed = await tabTo(page, (name) => name === today, 10);
    assert.equal(passed.at(-2), 'Calendar');
    await page.keyboard.press('ArrowRight');
    await page.keyboard.press('ArrowRight');
    await page.keyboard.press('ArrowLeft');
    const tomorrow = await nameInFocus(page);
    assert.notEqual(tomorrow, today);
    await page.keyboard.press('Enter');
    await page.getByRole('button', { name: tomorrow, pressed: true }).waitFor();
    await page.keyboard.press('Tab');
    assert.doesNotMatch(await nameInFocus(page), /day, \w+ \d+$/);

    // The strip can be focused even if it is scrolled so far that the selected day isn't rendered.
    const strip = page.getByRole('toolbar', { name: 'Days' });
    await strip.hover();
    await until(async () => {
      await page.mouse.wheel(9000, 0);
      return !(await strip.getByRole('button', { name: tomorrow }).count());
    });
    assert.equal(await strip.locator('[tabindex="0"]').count(), 1);
    assert.deepEqual(errors, []);
  }),
);

inBrowser('a date picker keeps the focus, and returns it to the button that opened it', () =>
  journey(async ({ page, open, errors }) => {
    await open('fullClient');
    await untilHome(page);
    await send(page, navigateTo('CheckInHistory'));
    const range = page.getByRole('button', { name: / - / });
    await range.focus();
    await page.keyboard.press('Enter');
    await tabTo(page, (name) => name === 'Apply', 3);
    // Move back from the first button, past the beginning.
    const passed: string[] = [];
    for (let press = 0; press < 4; press += 1) {
      await page.keyboard.press('Shift+Tab');
      passed.push(await nameInFocus(page));
    }
    assert.ok(!passed.includes('Print'), passed.join());
    await page.getByRole('button', { name: 'Cancel' }).press('Enter');
    await until(async () => / - /.test(await nameInFocus(page)), 'the focus is on the range again');
    assert.deepEqual(errors, []);
  }),
);

inBrowser('an open add menu keeps the focus, and returns it to its button', () =>
  journey(async ({ page, open, errors }) => {
    await open('trainer');
    await page.getByRole('tab', { name: 'Clients' }).click();
    await until(async () => (await page.title()) === 'Coaching – Quillmoor');
    const add = page.getByRole('button', { name: 'Add', exact: true });
    await add.focus();
    await page.keyboard.press('Enter');
    const menu = page.getByRole('dialog', { name: 'Add' });
    await menu.getByText('ADD NEW CLIENT').waitFor();
    for (let press = 0; press < 6; press += 1) {
      await page.keyboard.press('Tab');
      const isOutside = await menu.evaluate(
        (view) => document.activeElement !== document.body && !view.contains(document.activeElement),
      );
      assert.ok(!isOutside, await nameInFocus(page));
    }
    await page.keyboard.press('Escape');
    await menu.waitFor({ state: 'detached' });
    await until(async () => (await nameInFocus(page)) === 'Add');
    assert.deepEqual(errors, []);
  }),
);

inBrowser('the date picker of the add menu covers it, and returns the focus to it', () =>
  journey(async ({ page, open }) => {
    await open('trainer');
    await page.getByRole('button', { name: 'Add', exact: true }).click();
    const days = page.getByRole('dialog', { name: 'Add' }).getByRole('button', { name: 'TODAY' });
    await days.focus();
    await page.keyboard.press('Enter');
    await tabTo(page, (name) => name === 'Cancel', 1);
    await page.keyboard.press('Enter');
    await until(async () => (await nameInFocus(page)) === 'TODAY');
  }),
);
