import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { closeBrowser, journey } from './journey';

after(closeBrowser);

const people = {
  owner: 'olive@northside.example.com',
  trainer: 'tara@northside.example.com',
  client: 'clara@northside.example.com',
  'club member': 'mia@harbour.example.com',
};

for (const [person, email] of Object.entries(people)) {
  test(`a server that leaves out all it can keeps no ${person} from signing in and looking around`, () =>
    journey(async ({ page, open, errors, sandbox }) => {
      sandbox.faults.sparse = true;
      await open();
      await page.getByLabel('Email').fill(email);
      await page.getByLabel('Password').fill('demo');
      await page.getByText('SIGN IN', { exact: true }).click();
      await page.getByText("Let's take a profile picture").waitFor();
      // The steps between here and the home screen are another journey's affair.
      await page.evaluate(() => quillmoorStore.dispatch({ type: 'LOGIN_SEQUENCE_COMPLETED' }));

      // Each tab can have a hint, or one after another.
      await page.addLocatorHandler(page.getByText('Got it!'), (button) => button.click(), { noWaitAfter: true });
      const tabs = page.getByRole('tab');
      await tabs.first().waitFor();
      for (const tab of await tabs.all()) {
        await tab.click();
        await page.waitForLoadState('networkidle');
      }
      assert.deepEqual(errors, []);
    }));
}
