// About: clients, memberRole

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import { planOf } from '../sandbox/seed/calendar';
import { habitsOf } from '../sandbox/seed/habits';
import { programsOf } from '../sandbox/seed/programs';
import { closeBrowser, type Journey, journey, kill, mainWay, onPhone, rest, until, untilStored } from './journey';
import { middleOf } from './pointers';

after(closeBrowser);

const press = (page: Page, text: string) => page.getByText(text, { exact: true }).last().click();
const openMenu = async ({ page, open }: Journey, account: string, entry: string) => {
  await open(account);
  await page.getByRole('tab', { name: 'Clients' }).click();
  await page.getByPlaceholder('Search').waitFor();
  await page.getByLabel('Add', { exact: true }).last().click();
  await press(page, entry);
};
const enter = async (page: Page, texts: Record<string, string>) => {
  for (const [field, text] of Object.entries(texts)) await page.getByLabel(field, { exact: true }).fill(text);
};
/**
 * Looks in the sandbox's data and not on the page, and returns every match, so that a client who
 * was saved twice is noticed.
 */
const added = ({ sandbox: { business } }: Journey, name: string) =>
  Object.values(business.profiles).filter(({ firstName }) => firstName === name);

mainWay('a trainer adds a client by hand, and the entries are kept after a kill and after a rejected save', () =>
  journey(async (it) => {
    const { context, sandbox } = it;
    const email = 'taken@mail.example.com';
    // Gives the address to an existing client, so that the first save is rejected.
    sandbox.business.profiles[people.fullClient.profile.id].email = email;
    await openMenu(it, 'trainer', 'ADD NEW CLIENT');
    await enter(it.page, { 'First name': 'Ilse', 'Last name': 'Maren', Email: email });
    // The entries must have reached the storage before the kill, or there would be nothing to
    // restore.
    await untilStored(it.page);

    const page = await kill(it.page, context);
    await page.goto(sandbox.url);
    // Nobody opens the form here: after the restart, it has to come back by itself with its
    // entries.
    await until(async () => (await page.getByLabel('Email').inputValue()) === email);
    await press(page, 'Save');
    await page.getByText('This e-mail address belongs to another user').waitFor();
    await press(page, 'OK');
    assert.equal(await page.getByLabel('First name').inputValue(), 'Ilse');

    await enter(page, { Email: 'ilse@mail.example.com' });
    // The second press of the double click must not add the client again.
    await page.getByText('Save', { exact: true }).dblclick();
    await page.getByText('Ilse Maren', { exact: true }).waitFor();
    assert.equal(added(it, 'Ilse').length, 1);
    // One request was rejected and one accepted. A third would mean that the double click was sent
    // twice.
    assert.equal(sandbox.requests.filter(({ path }) => path === userPaths.add).length, 2);
  }),
);

onPhone('pressing "Back" again on a slow phone returns to the form, and no further', () =>
  journey(async (it) => {
    const { context, page } = it;
    // An init script runs before the page's own scripts whenever a page loads, so it has to be
    // registered before the app is opened.
    await context.addInitScript(() => {
      globalThis.scriptsLate = 200;
    });
    await openMenu(it, 'trainer', 'ADD NEW CLIENT');
    await enter(page, { 'First name': 'Ilse' });
    await press(page, 'Type');
    const back = page.getByRole('button', { name: 'Back', exact: true }).last();
    // A trial click waits until the button is visible and no longer moves, but doesn't press it.
    // Only then is its position worth measuring.
    await back.click({ trial: true });
    const place = await back.boundingBox();
    assert.ok(place);
    // Taps a point on the screen and not the button, because the button may be gone by the second
    // tap. That tap then hits whatever is there, as a finger would.
    const tap = () => page.touchscreen.tap(place.x + place.width / 2, place.y + place.height / 2);
    await tap();
    await rest(page, 100);
    await tap();
    await rest(page, 1500);
    // The field is still there with its text, so the second tap didn't close the form as well.
    assert.equal(await page.getByLabel('First name').inputValue({ timeout: 5000 }), 'Ilse');
  }),
);

onPhone('text typed just before a press on "Save" is saved, also on a slow phone', () =>
  journey(async (it) => {
    const { context, page } = it;
    await context.addInitScript(() => {
      globalThis.scriptsLate = 200;
    });
    await openMenu(it, 'trainer', 'ADD NEW CLIENT');
    // The last name comes last, so that its field keeps the focus. The letters typed later then
    // complete "Mar" to "Maren".
    for (const [field, text] of Object.entries({
      'First name': 'Ilse',
      Email: 'ilse@mail.example.com',
      'Last name': 'Mar',
    })) {
      await enter(page, { [field]: text });
      // Lets the app take in each entry, so that only the final two letters are still new when
      // "Save" is pressed.
      await rest(page, 500);
    }
    // The position is found before typing, so that nothing delays the tap after the last letter.
    const { x, y } = await middleOf(page.getByText('Save', { exact: true }).last());
    await page.keyboard.type('en');
    await page.touchscreen.tap(x, y);
    await until(() => added(it, 'Ilse').length, 'the client is added');
    assert.deepEqual(
      added(it, 'Ilse').map(({ lastName }) => lastName),
      ['Maren'],
    );
  }),
);

test("a client can't be discarded while being saved: a failed save restores the entries, and the next client needn't wait", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await openMenu(it, 'trainer', 'ADD NEW CLIENT');
    const name = page.getByLabel('First name');
    const leaveWhileSaving = async () => {
      // The wait starts before the press, or a quick request could be missed. It is awaited before
      // "Cancel", so the form is left only when the save is under way.
      const sent = page.waitForRequest((request) => request.url().endsWith(userPaths.add));
      await press(page, 'Save');
      await sent;
      await press(page, 'Cancel');
      await name.waitFor({ state: 'detached' });
    };
    const reopen = async () => {
      await page.getByLabel('Add', { exact: true }).last().click();
      await press(page, 'ADD NEW CLIENT');
    };
    await enter(page, { 'First name': 'Ilse', 'Last name': 'Maren', Email: 'ilse@mail.example.com' });
    sandbox.faults.delay = { [userPaths.add]: 2500 };
    // Only the first save is refused, while the delay applies to both. It leaves enough time to
    // close the form, and to open it again, before the answer comes.
    sandbox.faults.refuse = { [userPaths.add]: { status: 406, message: 'No more clients this month', times: 1 } };
    await leaveWhileSaving();
    await page.getByText('No more clients this month').waitFor();
    await press(page, 'OK');

    await reopen();
    assert.equal(await name.inputValue(), 'Ilse');
    await leaveWhileSaving();
    await reopen();
    // The first client is still being saved, yet the form is already empty for the next one.
    assert.equal(await name.inputValue(), '');
    await enter(page, { 'First name': 'Olaf', 'Last name': 'Maren' });
    // The first save ends while the second client is half entered. It must not clear or replace
    // these entries, which the rest of the test then saves.
    await until(() => added(it, 'Ilse').length, 'the first one is there');
    await enter(page, { Email: 'olaf@mail.example.com' });
    await press(page, 'Save');
    for (const one of ['Ilse', 'Olaf']) {
      await page.getByText(`${one} Maren`, { exact: true }).waitFor();
      assert.equal(added(it, one).length, 1);
    }
    await reopen();
    assert.equal(await name.inputValue(), '');
  }));

test('an owner adds a contact as a client and assigns them to a trainer at another location', () =>
  journey(async (it) => {
    const { page } = it;
    await openMenu(it, 'owner', 'IMPORT CONTACT');
    await press(page, 'Allow');
    await page.getByText('Nina Ashby').waitFor();
    // Parts of the first and the last name are enough to find a contact.
    await page.getByPlaceholder('Search for a name, email or phone').fill('ro va');
    await page.getByText('Nina Ashby').waitFor({ state: 'detached' });
    await press(page, 'Rosa Vale');

    await press(page, 'Northside Studio');
    await press(page, 'Northside Riverside');
    await page.getByText('Trainer', { exact: true }).click();
    await press(page, 'Sam Whitaker');
    await press(page, 'Save');
    await until(() => added(it, 'Rosa').length === 1);
    const [{ id, settings, role, locationID, trainerID, email, phone }] = added(it, 'Rosa');
    const { business } = it.sandbox;
    assert.equal(settings?.enableSignin && settings.enableMessage, true);
    // A newly added client starts with nothing planned, no habits and no programs.
    assert.deepEqual([planOf(business, id), habitsOf(business, id), programsOf(business, id)], [[], [], []]);
    assert.deepEqual(
      { role, locationID, trainerID, email, phone },
      {
        role: 'fullAccess',
        locationID: 4,
        trainerID: people.sharedTrainer.profile.id,
        email: 'rosa.vale@example.com',
        phone: '+1 555 0101',
      },
    );
    // The list of contacts opens again, so that the user can add the next one.
    await page.getByPlaceholder('Search for a name, email or phone').waitFor();
  }));
