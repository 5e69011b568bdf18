// About: profile, memberRole, userTags

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { type PersonKey, people } from '@/common/testing/people';
import { userPaths } from '@/common/user/paths';
import { RefusalCode } from '@/core/server/refusalCodes';
import { openProfile } from '@/feature/people/profile/actions';
import { userTagPaths } from '@/feature/people/userTags/paths';
import { accomplishmentPaths } from '@/feature/progress/accomplishments/paths';
import { closeBrowser, type Journey, journey, mainWay, send, skipHints, until, untilHome } from './journey';

after(closeBrowser);

/** Clients of the studio: one of Tara, one of Sam, a basic member, and two inactive ones. */
const JONAS = 102;
const LUCIA = 105;
const HANNAH = 107;
const OLIVER = 112;
const AMARA = 101;
const CARLA = 129;

const text = (page: Page, what: string) => page.getByText(what, { exact: true }).locator('visible=true').last();
const press = (page: Page, what: string) => text(page, what).click();
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();

const enter = async ({ page, open }: Journey, key: PersonKey) => {
  await open(key);
  await untilHome(page);
  await skipHints(page, people[key].profile.id);
};
const openClient = async (page: Page, id: number, name: string) => {
  await send(page, openProfile(id));
  await text(page, name).waitFor();
};

mainWay("a client's profile shows their own totals, badges and tags, and new tags after they are saved", () =>
  journey(async (it) => {
    const { page, sandbox, context } = it;
    await enter(it, 'trainer');
    await page.getByRole('tab', { name: 'Clients' }).click();
    await page.getByText('Jonas Weber').click();
    const total = page.getByText('Total workouts').locator('xpath=../../..').getByText(/^\d+$/);
    await total.first().waitFor();
    const badges = page.getByRole('button', { name: 'Badge Board' });
    await badges.getByRole('img').first().waitFor();
    await button(page, 'Close').click();

    // Data that can't be loaded is missing. It must not show the previous client's data.
    sandbox.faults.refuse[accomplishmentPaths.getStatsList] = { status: 500 };
    sandbox.faults.refuse[userPaths.getClientSummary] = { status: 500 };
    await openClient(page, LUCIA, 'Lucia Romero');
    await text(page, 'Badges could not be loaded').waitFor();
    await text(page, 'Not loaded').waitFor();
    assert.equal(await total.locator('visible=true').count(), 0);

    await text(page, 'TAGS').locator('xpath=../../../..').getByText('Edit').click();
    await page.getByRole('checkbox', { name: 'Marathon' }).click();
    await page.getByPlaceholder('Search for tags').fill('kn');
    await page.getByRole('checkbox', { name: 'Knee' }).click();
    sandbox.faults.refuse[userPaths.setTag] = { status: 406, times: 1 };
    await press(page, 'Save');
    await text(page, 'Unable to save').waitFor();
    await button(page, 'OK').click();
    const { tags } = sandbox.business.profiles[LUCIA];
    tags?.user?.push('Put on by a colleague');
    await press(page, 'Save');
    await text(page, 'CLIENT PERMISSIONS').waitFor();
    await text(page, 'Knee').waitFor();
    assert.deepEqual(sandbox.business.profiles[LUCIA].tags?.user, ['Knee', 'Put on by a colleague']);

    // Offline, the loaded tags are visible, and no loading indicator covers them.
    await context.setOffline(true);
    await text(page, 'TAGS').locator('xpath=../../../..').getByText('Edit').click();
    await page.getByRole('checkbox', { name: 'Knee' }).click();
    assert.ok(!sandbox.requests.some(({ path, status }) => path === userTagPaths.getList && status !== 200));
  }),
);

test("a client's badges are shown again after another client's profile was open, and a message sent from there is the latest", () =>
  journey(async (it) => {
    const { page } = it;
    await enter(it, 'trainer');
    const badges = page.getByRole('button', { name: 'Badge Board' }).getByRole('img').locator('visible=true');
    await openClient(page, JONAS, 'Jonas Weber');
    await badges.first().waitFor();
    await openClient(page, HANNAH, 'Hannah Berg');
    await page.goBack();
    await text(page, 'Jonas Weber').waitFor();
    await badges.first().waitFor();

    const latest = () => text(page, 'Latest message').locator('xpath=../../..').innerText();
    const before = await latest();
    await press(page, 'Message');
    await page.getByPlaceholder('Type a message').fill('How was it?');
    await button(page, 'Send').click();
    await text(page, 'How was it?').waitFor();
    await button(page, 'Back').click();
    await until(async () => (await latest()) !== before, `it isn’t ${before} any more`);
  }));

test('clients of every type and status can be changed to the others, and the profile updates', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const profileOf = (id: number) => sandbox.business.profiles[id];
    await enter(it, 'owner');

    await openClient(page, AMARA, 'Amara Osei');
    await press(page, 'Pending');
    await press(page, 'Activate as coaching');
    await press(page, 'Offline');
    const full = { status: 406, code: RefusalCode.maxCoachingClients, times: 1 };
    sandbox.faults.refuse[userPaths.setPrivilege] = full;
    await press(page, 'Save');
    await page.getByText('You have reached the maximum number of coaching clients.').waitFor();
    await button(page, 'OK').click();
    await press(page, 'Pending');
    await press(page, 'Activate as coaching');
    await press(page, 'Offline');
    sandbox.faults.refuse[userPaths.setPrivilege] = { ...full, code: 9999, message: 'No more at Elm Street', times: 1 };
    await press(page, 'Save');
    await page.getByText('No more at Elm Street').waitFor();
    await button(page, 'OK').click();
    await press(page, 'Pending');
    await press(page, 'Activate as coaching');
    await press(page, 'Offline');
    await press(page, 'Save');
    await until(() => profileOf(AMARA).status === 'active' && profileOf(AMARA).role === 'offline');
    await press(page, 'Offline');
    await press(page, 'Change to basic');
    await press(page, 'Save');
    await press(page, 'Basic');
    await press(page, 'Deactivate');
    await button(page, 'Deactivate').click();
    await press(page, 'Deactivated');
    await press(page, 'Activate as basic');
    await press(page, 'Save');
    await press(page, 'Basic');
    await press(page, 'Change to coaching');
    await press(page, 'Full Access / 1-way messaging');
    await press(page, 'Save');
    await text(page, 'Full Access / 1-way messaging').waitFor();
    await until(() => profileOf(AMARA).status === 'active');

    // Selecting another type and then the first one again leaves nothing to save.
    await press(page, 'Full Access / 1-way messaging');
    await press(page, 'Change coaching type');
    const save = button(page, 'Save');
    assert.ok(await save.isDisabled());
    const place = sandbox.business.locations.filter(({ groupID }) => groupID === 10).map(({ name }) => name);
    const own = sandbox.business.locations.find(({ id }) => id === profileOf(AMARA).locationID)?.name ?? '';
    const other = place.find((name) => name !== own) ?? '';
    await press(page, 'Location');
    await press(page, other);
    assert.ok(await save.isEnabled());
    await press(page, 'Location');
    await press(page, own);
    assert.ok(await save.isDisabled());
    await button(page, 'Back').click();

    await press(page, 'Reassign');
    await press(page, 'Trainer');
    await text(page, 'Maya Coleman').waitFor();
    await button(page, 'Back').click();
    // A trainer's name changes while the app is open.
    profileOf(people.manager.profile.id).lastName = 'Cole';
    await press(page, 'Trainer');
    await press(page, 'Maya Cole');
    await press(page, 'Save');
    await until(() => profileOf(AMARA).trainerID === people.manager.profile.id);
    await text(page, 'Maya Cole').waitFor();
  }));

test("a trainer can change only their own clients, and can't assign them to others", () =>
  journey(async (it) => {
    const { page, sandbox, join } = it;
    await enter(it, 'trainer');
    await openClient(page, JONAS, 'Jonas Weber');
    await press(page, 'Reassign');
    await text(page, 'Location').waitFor();
    assert.equal(await page.getByText('Trainer', { exact: true }).count(), 0);
    await button(page, 'Back').click();

    await openClient(page, HANNAH, 'Hannah Berg');
    await press(page, 'Full Access / 2-way messaging');
    await press(page, 'Change coaching type');
    await press(page, 'Offline');
    await press(page, 'Save');
    await page.getByText('No privilege to manage user').waitFor();
    await button(page, 'OK').click();
    assert.equal(sandbox.business.profiles[HANNAH].role, 'fullAccess');

    // Staff without the permission to manage clients can't delete them.
    const instructor = await join('groupInstructor');
    await openClient(instructor, JONAS, 'Jonas Weber');
    await button(instructor, 'More').click();
    await text(instructor, 'Assign to').waitFor();
    assert.equal(await instructor.getByText('Delete', { exact: true }).count(), 0);
  }));

test('the menu sets the calendar visibility, sends emails, a message and the setup link, and deletes the client', () =>
  journey(
    async (it) => {
      const { page, sandbox, context } = it;
      await context.grantPermissions(['clipboard-read', 'clipboard-write']);
      await enter(it, 'owner');
      await openClient(page, JONAS, 'Jonas Weber');
      await button(page, 'More').click();
      await press(page, 'Calendar visibility');
      assert.ok(await button(page, 'Save').isDisabled());
      await press(page, 'Current training phase');
      await press(page, 'Save');
      await until(() => sandbox.business.profiles[JONAS].settings?.trainingPlanVisibleDay === -1);

      await press(page, 'Email');
      await press(page, 'Consultation form');
      await until(() => sandbox.business.emails.at(-1)?.about === 'consultation form');
      await button(page, 'Fitbit, Ask to Connect').click();
      await text(page, 'Send Jonas instructions to connect the Fitbit app?').waitFor();
      await button(page, 'SEND').click();
      await until(() => sandbox.business.autoMessages?.at(-1)?.type === 'fitbitInstruction');

      await button(page, 'More').click();
      await press(page, 'Delete');
      await button(page, 'Delete').click();
      await until(() => !sandbox.business.profiles[JONAS]);
      await button(page, 'More').waitFor({ state: 'detached' });

      // Inactive clients have no permissions to show, and basic members have no trainer to write to.
      await openClient(page, CARLA, 'Carla Mendes');
      assert.equal(await page.getByText('CLIENT PERMISSIONS').locator('visible=true').count(), 0);
      await openClient(page, OLIVER, 'Oliver Quinn');
      assert.ok(await button(page, 'Message').isDisabled());
    },
    { size: 'tablet' },
  ));
