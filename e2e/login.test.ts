// About: resetPassword

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { bars, closeBrowser, journey, mainWay, raiseKeyboard, rest, until } from './journey';
import { chooseRow } from './pointers';

after(closeBrowser);

const authorize = 'login/authorize';

/**
 * The pattern matches "Email" as well as "Member email" and "Employee email", so the helper also
 * works for the login form of the club company.
 */
const fillIn = async (page: Page, email: string, password = 'demo') => {
  await page.getByLabel(/email$/i).fill(email);
  await page.getByLabel('Password').fill(password);
};
const signIn = (page: Page) => page.getByText('SIGN IN', { exact: true }).click();
const closeAlert = (page: Page) => page.getByText('OK', { exact: true }).click();
/**
 * This text appears right after a successful sign-in, before the steps of the setup.
 */
const isIn = (page: Page) => page.getByText('Setting up').waitFor();

/**
 * Looks in both places where a secret can be: under a prefixed key in localStorage, or in the
 * database that the phone uses. It tells only whether the secret exists, not whether its value is
 * right.
 */
const hasSecret = (page: Page, name: string) =>
  page.evaluate(
    (key) =>
      // A phone encrypts the secret. Only the encryption key is in the phone's own secure storage.
      `@secret:${key}` in localStorage ||
      new Promise((resolve) => {
        const database = indexedDB.open('quillmoor.secrets');
        database.onsuccess = () => {
          // Asks only for the key, so the encrypted value is not read. The result is undefined if
          // there is no such entry.
          const secret = database.result.transaction('secrets').objectStore('secrets').getKey(key);
          secret.onsuccess = () => resolve(secret.result !== undefined);
        };
      }),
    name,
  );

mainWay('a missing or wrong password and a lost connection show a message, and the next attempt works', () =>
  journey(async ({ page, open, sandbox }) => {
    await open();
    // Both fields are still empty, so this is the case of missing input.
    await signIn(page);
    await page.getByText('Please enter your email address and your password.').waitFor();
    await closeAlert(page);
    await fillIn(page, 'tara@northside.example.com', 'wrong');
    await signIn(page);
    await page.getByText('The email address or the password is wrong.').waitFor();
    await closeAlert(page);

    // The email address must have survived the failed attempt, because only the password is
    // entered again.
    await page.getByLabel('Password').fill('demo');
    sandbox.faults.down = true;
    await signIn(page);
    await page.getByText('Please check your internet connection').waitFor();
    await closeAlert(page);

    // Nothing is entered again after the lost connection. The Enter key must submit the form just
    // like the button does.
    sandbox.faults.down = false;
    await page.getByLabel('Password').press('Enter');
    await isIn(page);
    // The widgets and the watch use this token for their requests.
    await until(() => hasSecret(page, '@shared:auth'));
  }),
);

test('a user with two businesses must select one, and must select again for another email address', () =>
  journey(async ({ page, open, sandbox }) => {
    await open();
    const password = page.getByLabel('Password');
    // Rounded, and 0 if the field is not drawn, so that two positions can be compared.
    const top = async () => Math.round((await password.boundingBox())?.y ?? 0);
    // On a phone, opening the keyboard moves the field.
    await password.tap();
    // The position is measured only after the keyboard has moved the field. Otherwise that
    // movement would be taken for an effect of the response.
    await rest(page, 500);
    const before = await top();
    await fillIn(page, 'robin.vale@mail.example.com');
    await page.getByText('Choose your business').waitFor();
    // The response arrives while the user is typing the password. The field must not move.
    assert.ok(Math.abs((await top()) - before) <= 1);
    await page.getByText('Choose your business').click();
    await chooseRow(page, 'Northside Studio', 'Apply');
    await page.getByText('Northside Studio').waitFor();
    await page.getByText('Change', { exact: true }).waitFor();

    // Another address must remove the selected business. Entering the first address again must not
    // bring the selection back, so it is made a second time.
    await page.getByLabel('Email').fill('nobody@mail.example.com');
    await page.getByText('Northside Studio').waitFor({ state: 'hidden' });
    await page.getByLabel('Email').fill('robin.vale@mail.example.com');
    await page.getByText('Choose your business').click();
    await chooseRow(page, 'Northside Studio', 'Apply');
    await signIn(page);
    await isIn(page);
    // Only one sign-in request may have been sent, and it must contain the selected business,
    // whose id is 10. Choosing a business alone sends none.
    const sent = sandbox.requests.filter(({ path }) => path === authorize);
    assert.deepEqual(
      sent.map(({ body }) => body.groupId),
      [10],
    );
  }));

test('a password reset starts with the entered email address, and the login screen still knows its businesses', () =>
  journey(async ({ page, open, sandbox }) => {
    const email = 'robin.vale@mail.example.com';
    await open();
    await page.getByLabel('Email').fill(email);
    await page.getByText('Forgot password?').click();
    await page.getByText('Reset Password').waitFor();
    // The login screen stays in the page below this one and has an "Email" field too, so the last
    // match is the field of the reset screen.
    assert.equal(await page.getByLabel('Email').last().inputValue(), email);
    await page.getByText('Choose your business').last().click();
    await chooseRow(page, 'Northside Studio', 'Apply');
    await page.getByText('SEND', { exact: true }).click();
    await page.getByText('Check your email').waitFor();
    assert.deepEqual(sandbox.business.emails.at(-1), { to: email, about: 'new password' });
    await closeAlert(page);
    // Both screens have the text that is checked next, so the reset screen must be gone first.
    await page.getByText('Reset Password').waitFor({ state: 'hidden' });
    await page.getByText('Choose your business').waitFor();
  }));

test('the terms must be accepted, and refusing them returns to the login screen', () =>
  journey(async ({ page, open }) => {
    // Used twice, because refusing the terms leads back to the login form, where the whole sign-in
    // starts again.
    const reachTerms = async () => {
      await fillIn(page, 'nora.quist@mail.example.com');
      await signIn(page);
      await page.frameLocator('iframe').getByText('Terms of service for clients').waitFor();
    };
    await open();
    await reachTerms();
    await page.getByText('Disagree').click();
    // The old terms must be gone before the next attempt. Otherwise it could find their text and
    // continue too early.
    await page.locator('iframe').waitFor({ state: 'detached' });
    await reachTerms();
    // The exact match is needed, because a search for a part of the text, ignoring case, would
    // also find "Disagree".
    await page.getByText('Agree', { exact: true }).click();
    await isIn(page);
  }));

test('a login link still signs the user in after they have accepted the terms', () =>
  journey(async ({ page, sandbox }) => {
    const newcomer = sandbox.business.accounts.find(({ key }) => key === 'newcomer');
    const loginToken = sandbox.tokens.issueLogin(newcomer?.id ?? 0);
    // The link carries both the token and the id of the user it was issued for. No password is
    // entered in this test, so the token alone must survive the step with the terms.
    const link = `quillmoor://?action=login&loginToken=${loginToken}&userID=${newcomer?.id}`;
    await page.goto(`${sandbox.url}/?link=${encodeURIComponent(link)}`);
    await page.getByText('Agree', { exact: true }).click();
    await isIn(page);
  }));

test('a user who is already signed in must accept new terms', () =>
  journey(async ({ page, open, sandbox }) => {
    const home = page.getByRole('tab', { name: 'Dash' });
    await open('fullClient');
    await home.waitFor();
    const account = sandbox.business.accounts.find(({ key }) => key === 'fullClient');
    assert.ok(account);
    // Changes the account only on the server's side, while the app is running. The app learns of
    // it when it starts again.
    account.mustAcceptTos = true;
    // The state is stored a moment after it has changed.
    await page.waitForFunction((id) => JSON.parse(localStorage['persist:user'] ?? '{}').userid === `${id}`, account.id);
    // Without the stored user, the app would start signed out after the reload and show the login
    // form instead of the terms.
    await page.reload();
    await page.frameLocator('iframe').getByText('Terms of service for clients').waitFor();
    // Holds the answer back for 1.5 seconds, so that the loader stays long enough to be seen.
    sandbox.faults.delay = { 'login/acceptTos': 1500 };
    await page.getByText('Agree', { exact: true }).click();
    await page.getByTestId('test:id/full_screen_loader_view').waitFor();
    await page.locator('iframe').waitFor({ state: 'detached' });
    await home.waitFor();
    assert.equal(account.mustAcceptTos, false);
  }));

test('users of the club company sign in with their accounts there', () =>
  journey(
    async ({ page, open, sandbox }) => {
      await open();
      await page.getByLabel('Member email').waitFor();
      // Tara is a trainer, so the right password is still refused while the form is set to
      // members. After the switch to trainers, the same entries work without being filled in
      // again.
      await fillIn(page, 'tara@northside.example.com');
      await signIn(page);
      await page.getByText('The email address or the password is wrong.').waitFor();
      await closeAlert(page);

      await page.getByText('Trainer', { exact: true }).click();
      await page.getByLabel('Employee email').waitFor();
      await signIn(page);
      await isIn(page);
      // The requests are logged in the order they were sent, the refused one included. So the
      // first has the mode of members and the second that of employees.
      const [asMember, asTrainer] = sandbox.requests.filter(({ path }) => path === authorize);
      assert.equal(asMember.body.mode, 'externalMember');
      assert.equal(asTrainer.body.mode, 'externalEmployee');
      assert.equal(asTrainer.body.appCode, 'com.harbrook.clubs');
    },
    { appType: 'PELK_ENTERPRISE', bundleId: 'com.harbrook.clubs' },
  ));

test('the login form stays visible above the keyboard on a small phone, and in landscape', () =>
  journey(async ({ page, open }) => {
    await open();
    const button = page.getByRole('button', { name: 'SIGN IN' });
    for (const size of [
      { width: 360, height: 330 + bars.top },
      { width: 844, height: 390 },
      { width: 250, height: 540 },
    ]) {
      // The size is what is left of the screen above the keyboard.
      await raiseKeyboard(page, size);
      // The button must not be covered either.
      const isInSight = () =>
        button.evaluate((one) => {
          const { left, right, top, bottom } = one.getBoundingClientRect();
          // Tests two opposite corners, moved inwards by 30 pixels at the sides and by 2 at the
          // top and bottom. A button from (20, 200) to (340, 248) is tested at (50, 202) and (310,
          // 246).
          const corners = [
            [left + 30, top + 2],
            [right - 30, bottom - 2],
          ];
          // Outside the visible area, elementFromPoint returns null, which the button doesn't
          // contain, so a button that was scrolled away fails too. The left edge is checked
          // separately, because the first point is 30 pixels further in and could be visible while
          // the edge is cut off.
          return left >= 0 && corners.every(([x, y]) => one.contains(document.elementFromPoint(x, y)));
        });
      await until(isInSight, `the button is in sight at ${size.width} x ${size.height}`, 5000);
    }
  }));
