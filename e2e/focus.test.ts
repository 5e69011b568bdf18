import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { closeBrowser, journey, until } from './journey';

after(closeBrowser);

test("the keyboard's focus stays on the screen in front, and is back in its place after the way back", () =>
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
    // Of the tab that was in front before.
    assert.ok(!passed.includes('VIEW ALL'), passed.join());

    await client.focus();
    await page.keyboard.press('Enter');
    await page.getByRole('tab', { name: 'Details' }).waitFor();
    await page.goBack();
    await until(async () => (await holder()).startsWith('Ada Abbott'), 'the focus is on the client again');
  }));
