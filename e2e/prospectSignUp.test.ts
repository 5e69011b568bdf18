/*
 * Guests sign up for a pass, and one whose pass has expired meets the membership plans. The
 * sign-up tests go from an email or a link to a choice of club and then to the form, which fillIn
 * completes and submits. The app runs against a sandbox whose accounts, profiles and faults belong
 * to the journey, so a test prepares the server's data there and checks the result in the same
 * place. Screens that were left can stay in the page, which is why many locators take the last
 * match.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { FeaturePresets } from '@/common/group/types';
import { deepLinkReceive } from '@/core/links/actions';
import { logoutUser } from '@/feature/signIn/login/actions';
import { prospectSignUpPaths } from '@/feature/signIn/prospectSignUp/paths';
import {
  closeBrowser,
  isAndroid,
  journey,
  mainWay,
  send,
  textFrame,
  until,
  untilHome,
  untilQuiet,
  untilStored,
} from './journey';
import { chooseRow } from './pointers';

after(closeBrowser);

/** The edition whose login screen offers the sign-up for guests. */
const edition = { appType: 'DEV_NORMAL' };

/**
 * Expects the login screen to be in front. It returns right after the press, so the caller has to
 * wait for what follows.
 */
const signIn = async (page: Page, email: string) => {
  await page.getByLabel('Email', { exact: true }).last().fill(email);
  await page.getByLabel('Password', { exact: true }).last().fill('demo');
  await page.getByText('SIGN IN', { exact: true }).last().click();
};

/**
 * Expects the form to be open with nothing chosen in its menu and the terms not yet accepted.
 * Filling replaces earlier text, so a first name "Nor" becomes "Nora". The email isn't touched, as
 * it comes from the step before. The submission is only started here; callers wait for its
 * outcome.
 */
const fillIn = async (page: Page) => {
  await page.getByLabel('First name:*').fill('Nora');
  await page.getByLabel('Last name:*').fill('Lake');
  await page.getByLabel('Phone number:*').fill('2065550142');
  await page.getByText('Please select').click();
  // On Android, the menu marks the selected choice. Here nothing is selected yet.
  if (isAndroid)
    await page
      .getByRole('radio')
      .first()
      .and(page.getByRole('radio', { checked: false }))
      .waitFor();
  await chooseRow(page, 'A friend is a member', 'Apply');
  await page.getByTestId('test:id/accept terms').click();
  await page.getByText('SUBMIT').click();
};

mainWay('a guest opens the guest link, selects a nearby club, submits the form and can sign in', () =>
  journey(async ({ page, context, sandbox }) => {
    await context.grantPermissions(['geolocation']);
    // The position is set before the app loads, because the distance awaited below is calculated
    // from it.
    await context.setGeolocation({ latitude: 47.655, longitude: -122.392 });
    const email = 'nora.lake@mail.example.com';
    // The key belongs to this email in the sandbox. The whole link is encoded on the next line,
    // since its own "&" would otherwise end the link parameter and cut off authKey.
    const link = `quillmoor://prospect_sign_up?email=${email}&authKey=${sandbox.business.guestSignUp.linkKeys[email]}`;
    await page.goto(`${sandbox.url}/?link=${encodeURIComponent(link)}`);

    await page.getByText('0.4 miles away').waitFor();
    await page.getByTestId('test:id/choose Harbour Club South Bay').click();
    await page.getByPlaceholder('Search by postal code or club name').fill('lighthouse');
    // Waiting for the club to disappear shows that the search has been applied. The check of the
    // button below doesn't wait by itself.
    await page.getByText('Harbour Club South Bay').waitFor({ state: 'hidden' });
    // The search hides the selected club, so the button is disabled.
    const goOn = page.getByRole('button', { name: 'CONTINUE' }).last();
    assert.ok(await goOn.isDisabled());
    await page.getByTestId('test:id/choose Harbour Club Lighthouse Point').click();
    await goOn.click();

    assert.equal(await page.getByLabel('Email:*').inputValue(), email);
    // Opening the link again and selecting another club continues with the same form.
    await page.getByLabel('First name:*').fill('Nor');
    // Sends the same link into the running app, which opens the choice of clubs again while the
    // form holds a half-typed name.
    await send(page, deepLinkReceive(link));
    await page.getByPlaceholder('Search by postal code or club name').last().fill('south');
    await page.getByTestId('test:id/choose Harbour Club South Bay').last().click();
    // A locator is resolved at each use, so goOn now finds the button of the newly opened screen.
    await goOn.click();
    await until(async () => (await page.getByLabel('First name:*').inputValue()) === 'Nor');
    // A count of one shows that the form was continued and not opened a second time on top of the
    // first.
    assert.equal(await page.getByTestId('test:id/accept terms').count(), 1);
    await fillIn(page);
    await page.getByText('Thanks for signing up for your guest pass!').waitFor();
    await page.getByText('OK', { exact: true }).click();

    const guest = sandbox.business.accounts.find((account) => account.email === email);
    assert.equal(sandbox.business.profiles[guest?.id ?? 0].locationID, 13);
    await signIn(page, email);
    await page.getByText('Setting up').waitFor();
  }, edition),
);

// This journey grants no access to the position, and the guest comes from the login screen instead
// of a link.
test("a guest who doesn't share their position gets the same clubs without distances", () =>
  journey(async (it) => {
    const { page, open } = it;
    await open();
    // Another user has just signed out on this phone.
    await send(page, logoutUser());
    await untilQuiet(it);
    await page.getByText('GUEST SIGN UP').click();
    await page.getByText('Already have an account?').waitFor();
    await page.getByLabel('Email', { exact: true }).last().fill('iris.vale@mail.example.com');
    await page.getByText('CONTINUE').click();
    await page.getByTestId('test:id/choose Harbour Club South Bay').click();
    // The count is taken at once, so it means something only after the list has loaded. The press
    // on a club above ensures that.
    assert.equal(await page.getByText('miles away').count(), 0);
    await page.getByText('CONTINUE').last().click();
    await page.getByText('Harbour Club South Bay').last().waitFor();
    await page.getByText('Terms and conditions').click();
    // The terms name the chosen club, so they show that the choice has reached the text too.
    await textFrame(page).getByText('Guest pass of Harbour Club South Bay').waitFor();
    // The button that leaves the terms may be called Close or Back, and the anchors keep longer
    // names out.
    await page
      .getByRole('button', { name: /^(Close|Back)$/ })
      .last()
      .click();
    await fillIn(page);
    await page.getByText('Thanks for signing up for your guest pass!').waitFor();
  }, edition));

// Registers the same test once for each preset, with the preset in its title.
for (const featurePreset of [FeaturePresets.XolComplete, FeaturePresets.XolConnect]) {
  test(`a guest can leave during a slow request, and rejected entries are restored (${featurePreset})`, () =>
    journey(async (it) => {
      const { page, open, sandbox } = it;
      const { business, faults } = sandbox;
      // The preset is written to the guests' group before the app opens, so the app finds it from
      // its first request on.
      Object.assign(business.groups[business.guestSignUp.groupID].addons ?? {}, { featurePreset });
      const goOn = () => page.getByText('CONTINUE').last().click();
      const goBack = () => page.getByRole('button', { name: 'Back', exact: true }).last().click();
      // Makes requests to a path wait for a promise, and returns the function that lets them
      // continue. The promise runs its callback at once, so answer is already the real resolver
      // when hold returns. A resolved promise stays resolved, so later requests to this path
      // aren't delayed.
      const hold = (path: string) => {
        let answer = () => {};
        faults.hold[path] = new Promise<void>((resolve) => {
          answer = resolve;
        });
        return () => answer();
      };
      await open();
      await send(page, logoutUser());
      await untilQuiet(it);
      await page.getByText('GUEST SIGN UP').click();
      const email = page.getByLabel('Email', { exact: true }).last();
      await email.fill('iris.vale@mail.example.com');
      const showClubs = hold(prospectSignUpPaths.getLocations);
      await goOn();
      const club = page.getByTestId('test:id/choose Harbour Club South Bay');
      // The Back button shows that the next screen has opened, although its clubs are still held
      // back.
      await page.getByRole('button', { name: 'Back', exact: true }).last().waitFor();
      await goBack();
      await email.waitFor();
      // The clubs are released only after the guest has left, so the late answer arrives while the
      // email is in front.
      showClubs();
      await goOn();
      await club.click();
      const showForm = hold(prospectSignUpPaths.getCampaigns);
      await goOn();
      // Leaving while the form still loads leads to the email, not to the clubs. The club is
      // therefore chosen again below.
      await goBack();
      await email.waitFor();
      showForm();
      await goOn();
      await club.click();
      await goOn();

      const refuse = hold(prospectSignUpPaths.submitUserDescription);
      // Works together with the hold on the same path: the submission first waits, then fails with
      // 406. With times at 1, the second submission goes through.
      faults.refuse = { [prospectSignUpPaths.submitUserDescription]: { status: 406, message: 'No', times: 1 } };
      await fillIn(page);
      // The guest returns to the clubs while the submission is pending, so the failure has to be
      // reported on another screen than the form.
      await goBack();
      await club.waitFor();
      refuse();
      await page.getByText('Sign-up failed').waitFor();
      await page.getByText('OK', { exact: true }).click();
      await goOn();
      await until(async () => (await page.getByLabel('First name:*').inputValue()) === 'Nora');
      // Submits without filling anything in again, so success depends on the restored entries.
      await page.getByText('SUBMIT').click();
      await page.getByText('Thanks for signing up for your guest pass!').waitFor();
    }, edition));
}

test('a guest whose pass has expired sees the membership plans', () =>
  journey(async (it) => {
    const { page, open, sandbox } = it;
    const guest = sandbox.business.accounts.find(({ key }) => key === 'prospect');
    assert.ok(guest);
    // The pass is used up before the sign-in, so the app learns this with the guest's first
    // profile.
    sandbox.business.profiles[guest.id].prospect = { daysRemaining: 0, visitsRemaining: 0 };
    await open();
    await signIn(page, guest.email);
    // The flag has to be set before the login sequence is declared complete, because the screen
    // that follows depends on it.
    await page.waitForFunction(
      () => (globalThis as any).quillmoorStore.getState().prospectSignUp.isProspectExpired === true,
    );
    // Skip the steps before the home screen, which have their own tests.
    await page.evaluate(() => (globalThis as any).quillmoorStore.dispatch({ type: 'LOGIN_SEQUENCE_COMPLETED' }));
    await page.getByText('Your trial period is over').waitFor();
    await page.getByRole('button', { name: 'Join', exact: true }).click();
    await page.getByText('SELECT PLAN').first().waitFor();

    // A restart doesn't unlock the app.
    await untilStored(page);
    await page.reload();
    await page.getByText('Your trial period is over').waitFor();

    // If the guest has become a member in the meantime, the app opens with a welcome message.
    sandbox.business.profiles[guest.id].prospect = null;
    await page.reload();
    await untilHome(page);
    await page.getByText('Welcome to the club!').waitFor();
    // Absence can't be awaited directly. The count below is meaningful only when the requests of
    // the start have ended.
    await untilQuiet(it);
    assert.equal(await page.getByText('Your trial period is over').count(), 0);
  }, edition));
