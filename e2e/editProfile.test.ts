// About: myProfile, profile

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { userPaths } from '@/common/user/paths';
import { closeBrowser, isAndroid, type Journey, journey, mainWay, until } from './journey';
import { chooseRow } from './pointers';

after(closeBrowser);

const [TARA, CLARA] = [5, 11];

/**
 * Playwright applies exact only to strings. A regular expression is matched as it is, which is why
 * the patterns below anchor their own start.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });
/**
 * Takes the last match, because Playwright refuses to act on a locator that finds several
 * elements.
 */
const field = (page: Page, name: string) => page.getByLabel(name, { exact: true }).last();
const fill = async (page: Page, values: Record<string, string>) => {
  for (const [name, value] of Object.entries(values)) await field(page, name).fill(value);
};
/** Selects a row, whatever was selected before. */
const choose = async (page: Page, name: string, row: string) => {
  // The name of the button contains its present value, such as "Country, Uganda". Matching only
  // the part up to the comma finds it with any value, and the wait at the end proves that the new
  // value has been applied.
  await button(page, new RegExp(`^${name}, `)).click();
  await chooseRow(page, row, 'Apply');
  await button(page, `${name}, ${row}`).waitFor();
};
/**
 * Waits until the form has closed. This is only for saves that should succeed: after a refusal the
 * button stays, and the wait would run into its timeout.
 */
const save = async (page: Page) => {
  await button(page, 'Save').click();
  await button(page, 'Save').waitFor({ state: 'detached' });
};

/** Opens the form of the user's own profile. */
const openForm = async ({ page, open }: Journey, isRedesigned: boolean) => {
  await open(`fullClient${isRedesigned ? '&look=redesigned' : ''}`);
  if (isRedesigned) {
    await page.getByText('Got it!').click();
    await page.getByTestId('test:id/nav_bar_left').last().click();
  } else await page.getByRole('tab', { name: 'More' }).click();
  await page.getByText('My profile', { exact: true }).click();
  await button(page, 'Edit').click();
};

for (const isRedesigned of [false, true]) {
  const look = isRedesigned ? 'redesigned' : 'classic';
  test(`a client edits and empties every field of their own profile, in the ${look} look`, { timeout: 180_000 }, () =>
    journey(async (it) => {
      const { page, sandbox, errors } = it;
      // This is the sandbox's own record and not a copy, so the assertions below see what the app
      // has saved.
      const clara = sandbox.business.profiles[CLARA];
      Object.assign(clara, { allowEditProfile: true });
      await openForm(it, isRedesigned);
      // The city may only change after the form's profile has been requested. "Hillside" is
      // expected again after saving, so the form must not send back the old city that it was
      // opened with.
      await until(() => sandbox.requests.filter(({ path }) => path === 'user/getProfile').length > 0);
      // Another user's change, which the form doesn't know.
      clara.city = 'Hillside';

      // The empty first name stops this save. Last name and email aren't entered again, so their
      // presence in the final record shows that the form kept them.
      await fill(page, { 'First name': '', 'Last name': 'Hill-Moss', Email: 'clara@hill.example.com' });
      await button(page, 'Save').click();
      await page.getByText('Please check highlighted fields.').waitFor();
      await button(page, 'OK').click();
      // The comma counts as a decimal sign: 70.5 inches times 2.54 is 179.07 cm, compared below as
      // 17907 after rounding to hundredths.
      await fill(page, {
        'First name': 'Klara',
        'Mobile phone': '555 1',
        'Home phone': '555 2',
        'Work phone': '555 3',
        Name: 'Max Hill',
        Phone: '555 4',
        Height: '70,5',
      });
      // Two fields share this label. The first belongs to the work phone and the last to the
      // emergency contact.
      await page.getByLabel('Extension', { exact: true }).first().fill('31');
      await page.getByLabel('Extension', { exact: true }).last().fill('41');

      // Outside Android the button of the date picker has the same name as the form's own "Save",
      // and the later one belongs to the picker.
      const saveDate = () =>
        button(page, isAndroid ? 'OK' : 'Save')
          .last()
          .click();
      await button(page, /^Birth date, /).click();
      await page.locator('input[type=date]').fill('2190-01-01');
      await saveDate();
      await page.getByText('Birthday cannot be set in the future.').waitFor();
      await button(page, 'OK').click();
      await button(page, /^Birth date, /).click();
      // 29 February exists only in leap years, and a date shifted by a day through a time zone
      // would show up in the button's name.
      await page.locator('input[type=date]').fill('1988-02-29');
      await saveDate();
      await button(page, 'Birth date, 29 February 1988').waitFor();

      await choose(page, 'Sex', 'Male');
      await choose(page, 'Activity level', 'Very active');
      // With Uganda the province is a text field, with the United Kingdom a list to choose from.
      // Changing the country in between covers both kinds, and "Gulu" must not survive in the
      // saved record.
      await choose(page, 'Country', 'Uganda');
      await fill(page, { 'State or province': 'Gulu' });
      await choose(page, 'Country', 'United Kingdom');
      await choose(page, 'State or province', 'Scotland');
      await choose(page, 'Time zone', '(UTC) Europe/Lisbon');
      // Entries that the server rejects stay in the form.
      sandbox.faults.refuse[userPaths.setProfile] = { status: 406, message: 'This email is taken' };
      // Presses the button directly, since save() would wait for a form that stays open here.
      await button(page, 'Save').click();
      await page.getByText('This email is taken').waitFor();
      await button(page, 'OK').click();
      delete sandbox.faults.refuse[userPaths.setProfile];
      // The refusal was provoked, so what it left in the errors is dropped. The check at the end
      // then covers only what happens from here on.
      errors.length = 0;
      await save(page);

      // The height is entered in inches and stored in centimetres.
      assert.equal(Math.round(Number(clara.height) * 100), 17907);
      const expected = {
        firstName: 'Klara',
        lastName: 'Hill-Moss',
        email: 'clara@hill.example.com',
        phone: '555 1',
        homePhone: '555 2',
        workPhone: '555 3',
        workPhoneExtension: '31',
        emergencyContactName: 'Max Hill',
        emergencyPhone: '555 4',
        emergencyPhoneExtension: '41',
        birthDate: '1988-02-29',
        sex: 'male',
        activeLevel: 'veryActive',
        country: 'United Kingdom',
        province: 'Scotland',
        city: 'Hillside',
        timezone: 41,
      };
      // Compares only the expected keys, so other fields of the profile don't matter. The cast
      // merely lets TypeScript accept a string as a key.
      assert.deepEqual(Object.fromEntries(Object.keys(expected).map((key) => [key, clara[key as 'city']])), expected);
      for (const text of ['555 3 Ext: 31', '29 February 1988', 'Scotland', '(UTC) Europe/Lisbon']) {
        await page.getByText(text, { exact: true }).waitFor();
      }

      await button(page, 'Edit').click();
      // The extension fields aren't emptied here, yet the extension of the work phone is expected
      // to be empty afterwards: it goes together with its number. An emptied height is stored as
      // 0, not as an empty text.
      const emptied = {
        'Mobile phone': '',
        'Home phone': '',
        'Work phone': '',
        Name: '',
        Phone: '',
        Height: '',
        City: '',
      };
      await fill(page, emptied);
      await save(page);
      // The values are read only after saving, because destructuring copies the strings as they
      // are at that moment.
      const { phone, homePhone, workPhone, workPhoneExtension, emergencyContactName, emergencyPhone, city } = clara;
      assert.deepEqual(
        [phone, homePhone, workPhone, workPhoneExtension, emergencyContactName, emergencyPhone, city, clara.height],
        ['', '', '', '', '', '', '', 0],
      );
      assert.deepEqual(errors, []);
    }),
  );
}

mainWay(
  'a trainer edits a client in metric units, and their own picture, biography and certificates',
  { timeout: 180_000 },
  () =>
    journey(async ({ page, open, sandbox, errors }) => {
      const { profiles, userSettings } = sandbox.business;
      await open('trainer');
      await page.getByRole('tab', { name: 'Clients' }).click();
      await page.getByText('Clara Hill').first().click();
      await page.getByRole('tab', { name: 'Details' }).click();
      await button(page, 'Edit').click();
      await fill(page, { Height: '172.5' });
      await choose(page, 'Unit of weight', 'kg');
      await choose(page, 'Calendar visibility', '3 days ahead');
      await save(page);
      // In metric units the height is stored as entered, without the conversion from inches.
      assert.equal(profiles[CLARA].height, 172.5);
      assert.equal(userSettings[CLARA].unitWeight, 'kg');
      assert.equal(profiles[CLARA].settings?.trainingPlanVisibleDay, 3);
      await page.getByText('172.5 cm').waitFor();
      // Loading the app anew leaves the client's screens and returns to the trainer's own tabs.
      await page.goto(sandbox.url);

      await page.getByRole('tab', { name: 'More' }).click();
      await page.getByText('My profile', { exact: true }).click();
      const before = profiles[TARA].profileIconUrl;
      await button(page, 'Change photo').click();
      // The promise is created before the click and awaited after it. Waiting only after the click
      // could miss the event.
      const choosing = page.waitForEvent('filechooser');
      await page.getByText('Pick from library').click();
      await (await choosing).setFiles('app/assets/made/more/wallet@3x.png');
      await page.getByText('Use', { exact: true }).click();
      await until(() => profiles[TARA].profileIconUrl !== before, 'the picture has arrived');

      await page.getByText('Certifications').click();
      // Returns a function, so that until reads the certificates afresh at each try.
      const isCertified = (name: string) => () => profiles[TARA].certificates?.includes(name);
      await page.getByRole('checkbox', { name: 'Yoga teacher' }).click();
      // "First aid" is missing from the list expected below, so this press removes it, whereas the
      // one on "Yoga teacher" adds an entry.
      await page.getByRole('checkbox', { name: 'First aid' }).click();
      await button(page, 'Add certification').click();
      await page.getByPlaceholder('Name of the certification').fill('Kettlebell coach');
      await page.getByText('ADD', { exact: true }).click();
      await page.getByRole('checkbox', { name: 'Kettlebell coach' }).waitFor();
      await until(isCertified('Kettlebell coach'));
      // A press on a custom certificate asks whether to remove it from the list.
      await page.getByRole('checkbox', { name: 'Kettlebell coach' }).click();
      // After "Cancel" the custom certificate must still be selected, which the next assertion
      // checks.
      await page.getByRole('alertdialog').getByText('Cancel', { exact: true }).click();
      assert.deepEqual(profiles[TARA].certificates, ['Personal trainer', 'Yoga teacher', 'Kettlebell coach']);
      await page.getByRole('button', { name: 'Back' }).last().click();

      await button(page, 'Edit').click();
      await fill(page, { Biography: 'Ten years of teaching people to lift.' });
      await save(page);
      await page.getByText('Ten years of teaching people to lift.').waitFor();
      assert.deepEqual(errors, []);
    }),
);
