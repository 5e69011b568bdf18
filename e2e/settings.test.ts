/*
 * Clicks through the settings screens as clients and as a trainer, and compares what the rows say
 * with what the sandbox has stored. The tests open an account, press rows and switches, and poll
 * the stored settings, because a change is saved some time after its click. Delays and refusals
 * are put into sandbox.faults before the click they are meant for, and stay in force until they
 * are reset. Going back to the list and reading a row shows whether the app agrees with the stored
 * value.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import { getTestID, TEST_ID } from '@/ui/kit/testID/table';
import { closeBrowser, isAndroid, type Journey, journey, mainWay, until } from './journey';

after(closeBrowser);

/**
 * If several visible elements have this text, the last one in the document is taken. The text has
 * to match completely, unless a pattern is given.
 */
const inFront = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, text: string | RegExp) => inFront(page, text).click();
const toggle = (page: Page, name: string) =>
  page.getByRole('switch', { name, exact: true }).filter({ visible: true }).last().click();
const back = (page: Page) => page.getByTestId('test:id/nav_bar_back').filter({ visible: true }).last().click();
/** Waits until a row shows this value. */
const says = (page: Page, row: string, value: string) =>
  page
    .getByTestId(getTestID(TEST_ID.SETTINGS_ITEM.BUTTON, row) ?? '')
    .filter({ visible: true, hasText: value })
    .last()
    .waitFor()
    .catch(() => assert.fail(`"${row}" doesn't say "${value}"`));

/**
 * Hands out the stored object itself, not a copy. The tests get it once and then watch it, which
 * works as long as the sandbox changes it in place.
 */
const settingsOf = ({ sandbox }: Journey, who: keyof typeof people) =>
  sandbox.business.userSettings[people[who].profile.id];

// Registers one test per look, each with its own account. The const assertion keeps the account
// names as literals, which settingsOf needs to accept them as keys.
for (const [look, who] of [
  ['classic', 'fullClient'],
  ['redesigned', 'clubClient'],
] as const) {
  test(`a client selects their notifications and reminders, in the ${look} look`, () =>
    journey(async (app) => {
      const { page, sandbox, errors } = app;
      await app.open(`${who}&look=${look}`);
      // Only the classic look has a tab named "More". In the redesigned one a hint has to be
      // closed first, and the settings are behind the button at the left of the navigation bar.
      if (look === 'classic') await page.getByRole('tab', { name: 'More' }).click();
      else {
        await press(page, 'Got it!');
        await page.getByTestId('test:id/nav_bar_left').first().getByRole('button').first().click();
      }
      await press(page, 'Settings and notifications');

      await says(page, 'New messages', 'Both');
      await press(page, 'New messages');
      // The second switch is pressed before the response for the first one.
      sandbox.faults.delay = { [userPaths.setSettings]: 700 };
      await toggle(page, 'In-app');
      // Both requests are on their way at once, so the second must not send the old value of the
      // first switch, nor may the late first response switch this one back.
      await toggle(page, 'Email');
      const settings = settingsOf(app, who);
      await until(() => settings.email?.newMessage === false, 'both switches are saved');
      // The first switch must have survived the second request, and the settings for comments and
      // reminders, which nobody touched, must still be on.
      assert.deepEqual(
        [settings.notification?.newMessage, settings.notification?.comment, settings.email?.reminders],
        [false, true, true],
      );
      sandbox.faults.delay = 0;
      await back(page);
      await says(page, 'New messages', 'None');

      for (const kind of ['Comments', 'Group posts', 'Updates from my trainer', 'Appointments']) {
        await press(page, kind);
        const shown = page.getByRole('switch', { name: 'In-app', exact: true }).filter({ visible: true }).last();
        // These kinds don't all start in the same state, so the starting state is read and the
        // expected text follows from it: one that was on ends as "None", one that was off as
        // "In-app".
        const isShown = await shown.isChecked();
        await shown.click();
        await until(async () => (await shown.isChecked()) !== isShown, `${kind} are switched`);
        await back(page);
        await says(page, kind, isShown ? 'None' : 'In-app');
      }

      await press(page, 'Remind me at');
      // The dot accepts whichever space character the time format puts before AM.
      await press(page, /^8:00.AM$/);
      // The time is stored in minutes after midnight: 8 × 60 = 480. Selecting a time also has to
      // turn the reminders on.
      await until(() => settings.reminderTime === 480 && settings.notification?.reminders === true, 'the daily time');
      await back(page);
      await says(page, 'Remind me at', '8:00');
      await press(page, 'Appointment reminder');
      await press(page, /^30 minutes/);
      await until(() => settings.appointmentReminder === 30, 'the time before appointments');
      await back(page);
      await says(page, 'Appointment reminder', '30 minutes');
      await toggle(page, 'Reminders by email');
      await until(() => settings.email?.reminders === false, 'no more e-mails');
      await press(page, 'Send a test notification');
      // Any request with "test" in its path counts, in upper or lower case.
      await until(() => sandbox.requests.some(({ path }) => /test/i.test(path)), 'the test is asked for');
      assert.deepEqual(errors, []);
    }));
}

mainWay('a trainer selects the client activities to be notified about, and which emails to get', () =>
  journey(async (app) => {
    const { page, sandbox } = app;
    await app.open('trainer');
    await page.getByRole('tab', { name: 'More' }).click();
    await press(page, 'Settings and notifications');
    const settings = settingsOf(app, 'trainer');
    sandbox.faults.delay = { [userPaths.setSettings]: 700 };
    // Three switches are pressed within the delay of the first response. The first two turn their
    // e-mails on and the third turns its own off, so a request built from outdated settings would
    // show in the check below.
    await toggle(page, 'Weekly client summary');
    await toggle(page, 'Growth resources and updates');
    await toggle(page, 'Daily client summary');
    await until(() => settings.email?.clientDailySummary === false, 'the last switch is saved');
    assert.deepEqual([settings.email?.weeklyFollowup, settings.email?.news], [true, true]);
    sandbox.faults.delay = 0;

    await says(page, 'Activities completed', 'In-app');
    await press(page, 'Activities completed');
    await press(page, 'Personal bests');
    // This is the only kind of completed activity that gets switched off, and it is enough to turn
    // the row from "In-app" to "None".
    await until(() => settings.notification?.clientPersonalBest === false, 'nobody tells of personal bests');
    await back(page);
    await says(page, 'Activities completed', 'None');

    // A rejected change isn't shown as selected.
    sandbox.faults.refuse[userPaths.setSettings] = { status: 500, message: '' };
    await press(page, 'Automations');
    await toggle(page, 'Email');
    // Pressing the message is a way of waiting for it, since the click fails if it never appears.
    await press(page, 'Unable to save');
    await press(page, 'OK');
    await back(page);
    await says(page, 'Automations', 'None');
    // The row alone could be wrong in the same way as the switch, so the stored value is checked
    // too.
    assert.equal(settings.email?.zapierEvents, false);
  }),
);

test('units, voice, video quality and the app icon can be set', () =>
  journey(async (app) => {
    const { page, sandbox, errors } = app;
    const { business } = sandbox;
    const studio = business.groups[10];
    // Has to be in place before the app is opened. The name given here is also the label of the
    // icon that is selected further down.
    studio.addons = { ...studio.addons, whiteLabel: { status: 'published', name: 'Northside' } };
    await app.open('fullClient');
    const settings = settingsOf(app, 'fullClient');
    await page.getByRole('tab', { name: 'More' }).click();

    await press(page, 'Units');
    await press(page, 'Kilograms');
    await back(page);
    // Leaving with an unsaved unit brings up a question. Cancelling it stays on the screen and
    // keeps the selection, as the kilograms are saved later without being pressed again.
    await press(page, 'Cancel');
    for (const unit of ['Centimeters', 'Ounces']) await press(page, unit);
    await press(page, 'Save');
    // The heading disappears only when the screen has closed, so the values are compared after
    // saving.
    await inFront(page, 'Units').and(page.getByRole('heading')).waitFor({ state: 'detached' });
    // The distance was never touched and stays in miles. The unit for water is checked separately
    // because it is stored in the profile, not in the settings.
    assert.deepEqual([settings.unitWeight, settings.unitDistance, settings.unitBodystat], ['kg', 'miles', 'cm']);
    assert.equal(business.profiles[people.fullClient.profile.id].waterUnit, 'oz');

    await press(page, 'Video and audio');
    await press(page, 'High');
    await press(page, 'Male');
    await until(() => settings.mobileVideoQuality === 2 && settings.mediaSexPreference === 'male', 'both are saved');
    await back(page);

    // Android doesn't support other icons.
    if (!isAndroid) {
      await press(page, 'Custom app icon');
      const icon = page.getByRole('radio', { name: 'Northside' });
      await icon.click();
      await until(() => icon.isChecked(), 'the icon is the business’s');
      await back(page);
      // Opens the screen a second time, to see that the selection outlasts the screen it was made
      // on.
      await press(page, 'Custom app icon');
      await until(() => icon.isChecked(), 'and stays so');
    }
    assert.deepEqual(errors, []);
  }));

// On a phone, the sounds are part of the app, so there would be no request to wait for.
test('the selected voice can be previewed', () =>
  journey(async ({ page, open }) => {
    await open('fullClient');
    await page.getByRole('tab', { name: 'More' }).click();
    await press(page, 'Video and audio');
    await press(page, 'Male');
    // Starts listening before the click. If it were awaited here the test would hang, and if it
    // were created after the click a fast request could be missed.
    const clip = page.waitForRequest(/welcome/);
    await press(page, 'Preview audio cue');
    await clip;
  }));
