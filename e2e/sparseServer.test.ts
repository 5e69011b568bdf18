// About: server

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Locator } from 'playwright-core';
import { closeBrowser, journey } from './journey';

after(closeBrowser);

const people = {
  owner: 'olive@northside.example.com',
  trainer: 'tara@northside.example.com',
  client: 'clara@northside.example.com',
  'club member': 'mia@harbour.example.com',
};

for (const [person, email] of Object.entries(people)) {
  test(`a ${person} can sign in and use the app if the server leaves out all optional values`, () =>
    journey(async ({ page, open, errors, sandbox }) => {
      sandbox.faults.sparse = true;
      await open();
      await page.getByLabel('Email').fill(email);
      await page.getByLabel('Password').fill('demo');
      await page.getByText('SIGN IN', { exact: true }).click();
      await page.getByText("Let's take a profile picture").waitFor();
      // Skip the steps before the home screen, which have their own tests.
      await page.evaluate(() => quillmoorStore.dispatch({ type: 'LOGIN_SEQUENCE_COMPLETED' }));

      // A tab can show several hints one after the other, and each closes with an animation.
      const leave = (hint: Locator) => hint.click({ timeout: 1000 }).catch(() => undefined);
      await page.addLocatorHandler(page.getByText('Got it!'), leave, { noWaitAfter: true });
      const tabs = page.getByRole('tab');
      await tabs.first().waitFor();
      for (const tab of await tabs.all()) {
        await tab.click();
        await page.waitForLoadState('networkidle');
      }
      assert.deepEqual(errors, []);
    }));
}
