/*
 * Checks the membership pass from opening it offline to leaving it for a payment, in both looks.
 * The sandbox member is given a frozen membership and a very short barcode validity before the app
 * opens, so that renewal can be observed within the test. Codes are read from the rendered page by
 * the scanner and compared with the member's profile and the current time. Screen brightness,
 * screenshot protection and usage events are read from globals in the page.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { dayjs } from '@/common/dates/dayjs';
import { EVENT_ACTION } from '@/core/usage/types';
import { closeBrowser, isAndroid, journey, until, untilQuiet } from './journey';
import { scan } from './scanner';

after(closeBrowser);

for (const look of ['classic', 'redesigned']) {
  test(`the pass can be scanned, renews in time and is protected from screenshots, in the ${look} look`, () =>
    journey(async (phone) => {
      const { page, open, sandbox } = phone;
      const { id } = sandbox.business.accounts.find(({ key }) => key === 'clubClient') ?? assert.fail();
      // The barcode is valid for three seconds.
      const frozen = { isFrozen: true, freezeEndDate: '2039-04-30' };
      Object.assign(sandbox.business.clubMembers[id].details, { barcodeValidityMinutes: 0.05, ...frozen });
      await open(`clubClient&look=${look}`);
      await untilQuiet(phone);
      if (look === 'redesigned') await page.getByText('Got it!').click();
      // Where the page has no such function, the result is undefined, which differs from the false
      // that a protected screen must give.
      const takeScreenshot = () => page.evaluate(() => quillmoorTakeScreenshot?.());
      const brightness = () => page.evaluate(() => quillmoorBrightness);

      // Offline, for example at the club's door.
      sandbox.faults.down = true;
      await page.getByLabel('Membership pass').click();
      await page.getByText('QR CODE WILL BE UPDATED').waitFor();
      // Wait for the request to end before looking for an alert. Otherwise the count would be zero
      // merely because the failure hadn't arrived yet.
      await until(() => page.evaluate(() => !quillmoorStore.getState().membership.inProgress));
      assert.equal(await page.getByRole('alertdialog').count(), 0);
      await page.getByRole('button', { name: 'Close' }).last().click();
      sandbox.faults.down = false;
      await page.getByLabel('Membership pass').click();
      await page.getByText('Membership frozen until 30 Apr 2039').waitFor();
      // The set drops codes that were scanned repeatedly, so a size above 2 means three different
      // codes, that is, at least two renewals.
      const seen = new Set<string>();
      await until(async () => {
        for (const text of await scan(page)) seen.add(text);
        return seen.size > 2;
      });
      for (const text of seen) {
        const [barcode, device, time] = text.split('/');
        assert.deepEqual([barcode, device], [sandbox.business.profiles[id].barcode, 'mobile']);
        // The time inside the code is in UTC and has to be parsed as such, or the test would fail
        // in other time zones. Up to a minute of difference in either direction is accepted.
        assert.ok(Math.abs(dayjs.utc(time, 'MMDDYYYY-HHmmss').diff(dayjs(), 'second')) < 60, text);
      }
      assert.equal(await brightness(), 1);
      assert.equal(await takeScreenshot(), false);

      // Each system has its own wallet button, so the locator takes whichever is present, and
      // answer is the button pressed in the dialog that follows.
      const add = (answer: string) =>
        page
          .getByText('Add to Apple Wallet')
          .or(page.getByLabel('Add to Google Wallet'))
          .click()
          .then(() => page.getByText(answer, { exact: true }).click());
      await add('Not Now');
      // Declining shows no message, and the button can be pressed again.
      await add('Add');
      const events = () => page.evaluate(() => JSON.stringify((globalThis as any).quillmoorUsage));
      await until(async () => (await events()).includes(EVENT_ACTION.CLASS_FINDER_PASS_ADD_TO_WALLET));
      // Android prevents screenshots, and doesn't report the attempt.
      assert.equal((await events()).includes(EVENT_ACTION.BARCODE_CAPTURED), !isAndroid);

      await page.getByText('PAY NOW').click();
      await page.getByText('Make a payment').waitFor();
      // Leaving the pass must lift both effects: screenshots work again, and the brightness drops
      // from 1 to 0.5. Both are polled because the change may come after the new screen appears.
      await until(takeScreenshot);
      await until(async () => (await brightness()) === 0.5);
    }));
}
