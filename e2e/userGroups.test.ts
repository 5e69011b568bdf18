// About: groups

import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate, getFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import { userGroupPaths as paths } from '@/feature/community/groups/paths';
import type { GroupAddons } from '@/feature/community/groups/types';
import { openGroupById } from '@/feature/community/messenger/actions/threads';
import { closeBrowser, type Journey, journey, mainWay, send, until } from './journey';

after(closeBrowser);

const TARA = people.trainer.profile.id;
/** Enough clients for a group of 999 members. */
const large = { clients: 1400 };

/** Finds text in the visible screen only, because the screens below may contain the same texts. */
const inFront = (page: Page, text: string) => page.getByText(text, { exact: true }).filter({ visible: true }).last();
const press = (page: Page, text: string) => inFront(page, text).click();
const see = (page: Page, text: string) => inFront(page, text).waitFor();
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();
const gone = (page: Page, text: string) =>
  until(async () => !(await page.getByText(text, { exact: true }).count()), `${text} is gone`);
const groupOf = ({ sandbox }: Journey, name: string) =>
  sandbox.business.userGroups.find((group) => group.name === name);
const sentTo = ({ sandbox }: Journey, path: string) => sandbox.requests.filter((request) => request.path === path);

const openAll = async ({ page, open }: Journey, account = 'trainer') => {
  await open(account);
  await press(page, 'VIEW ALL');
  await see(page, 'All Groups');
};
const openGroup = async (page: Page, name: string) => {
  await press(page, name);
  await button(page, 'Group info').waitFor();
};
const chooseInMenu = async (page: Page, option: string) => {
  await button(page, 'More').click();
  await press(page, option);
};
const openMembers = async (page: Page) => {
  await button(page, 'Group info').click();
  await page.getByRole('tab', { name: 'Members' }).click();
  await page.getByPlaceholder('Search members').waitFor();
};

mainWay('a trainer creates a group, renames it and deletes it', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await openAll(it);
    await press(page, 'Add');
    const name = page.getByPlaceholder('Name this group');
    await name.fill('   ');
    assert.ok(await button(page, 'Add').isDisabled());
    await name.fill('strong together');
    await button(page, 'Change icon').click();
    await button(page, 'rocket').click();
    await press(page, 'Anyone');
    await press(page, 'Only trainers');

    sandbox.faults.down = true;
    await page.context().setOffline(true);
    await press(page, 'Add');
    await see(page, 'Please check your internet connection');
    await press(page, 'OK');
    sandbox.faults.down = false;
    await page.context().setOffline(false);

    // The name is taken, so the form stays open with its entries.
    await press(page, 'Add');
    await see(page, 'Name already in use');
    await press(page, 'OK');
    await see(page, 'Only trainers');
    assert.equal(await name.inputValue(), 'strong together');
    await name.fill('Moon shots');
    await page.getByText('Add', { exact: true }).last().dblclick();
    await see(page, 'This group has no members yet');
    const group = groupOf(it, 'Moon shots');
    assert.deepEqual([group?.icon, group?.permission.post, group?.members], ['ql-emoji-rocket', 'trainer', [TARA]]);
    assert.equal(sandbox.business.userGroups.filter(({ name }) => name === 'Moon shots').length, 1);

    await chooseInMenu(page, 'Rename Group');
    await name.fill('Sunrise runners');
    await press(page, 'Save');
    await see(page, 'Name already in use');
    await press(page, 'OK');
    assert.equal(await name.inputValue(), 'Sunrise runners');
    await name.fill('Mars next');
    // In the meantime, another leader selects a new icon.
    Object.assign(group ?? {}, { icon: 'ql-emoji-lion' });
    await press(page, 'Save');
    await name.waitFor({ state: 'detached' });
    await see(page, 'Mars next');

    await chooseInMenu(page, 'Leave Group');
    await see(page, 'Leave and delete group?');
    assert.equal(group?.icon, 'ql-emoji-lion');
    sandbox.faults.lose[paths.delete] = 1;
    await press(page, 'Leave and delete');
    await see(page, 'All Groups');
    await gone(page, 'Mars next');
    assert.equal(await page.getByRole('alertdialog').count(), 0);
    assert.equal(groupOf(it, 'Mars next'), undefined);
  }),
);

test('if the server rejects some of the new members, only these stay selected', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await openAll(it);
    await openGroup(page, 'Ideas for spring');
    await press(page, 'ADD MEMBERS');
    for (const name of ['Daniel Okoro', 'Priya Nair']) {
      await page.getByPlaceholder('Search for a client to add').fill(name.toLowerCase());
      await press(page, name);
    }
    await page.getByPlaceholder('Search for a client to add').fill('');
    sandbox.faults.refuse[paths.addUser] = { status: 200, code: 5, times: 1 };
    await press(page, 'Add');
    await until(() => groupOf(it, 'Ideas for spring')?.members.length === 2);
    const chosen = page.getByRole('checkbox', { checked: true });
    await press(page, 'OK');
    await until(async () => (await chosen.count()) === 1);
    await press(page, 'Add');
    await until(() => groupOf(it, 'Ideas for spring')?.members.length === 3);
    assert.equal(sentTo(it, paths.addUser.slice(1)).length, 3);
  }));

test('a group of 200 members accepts new ones only after a confirmation, and its leader manages roles and members', () =>
  journey(async (it) => {
    const { page } = it;
    await openAll(it);
    await button(page, 'Join Step challenge').click();
    await see(page, 'If you join this group, auto-posts will be disabled.');
    await press(page, 'Cancel');
    assert.equal(sentTo(it, paths.addUser.slice(1)).length, 0);
    await press(page, 'Step challenge');
    await see(page, 'You’re not a group member');
    it.sandbox.faults.lose[paths.addUser] = 1;
    await press(page, 'Join');
    await press(page, 'Continue');
    await until(() => groupOf(it, 'Step challenge')?.members.length === 201);
    await until(() => sentTo(it, paths.addUser.slice(1)).length === 2, 'it is sent again');
    await gone(page, 'You’re not a group member');

    // Trainers can message each other's clients, but manage only their own.
    await openGroup(page, 'Step challenge');
    await openMembers(page);
    await page.getByPlaceholder('Search members').fill('Hannah');
    await press(page, 'Hannah Berg');
    assert.ok(await button(page, 'Send Message').isEnabled());
    assert.ok(await button(page, 'View Profile').isDisabled());

    const owner = await it.join('owner');
    await openGroup(owner, 'Step challenge');
    await openMembers(owner);
    await owner.getByPlaceholder('Search members').fill(' Tara ');
    await press(owner, 'Tara Brook');
    await press(owner, 'Make Leader');
    await until(() => groupOf(it, 'Step challenge')?.leaders.includes(TARA));
    await see(owner, 'Leader');
    await press(owner, 'Tara Brook');
    await press(owner, 'Remove From Group');
    await press(owner, 'Remove');
    await see(owner, 'No results found');
    assert.equal(groupOf(it, 'Step challenge')?.members.length, 200);
  }, large));

test('a group of 999 members accepts no new ones, and has no automatic posts', () =>
  journey(async (it) => {
    const { page } = it;
    await openAll(it);
    await openGroup(page, 'Everyone at Northside');
    await see(page, 'No activity yet');
    await chooseInMenu(page, 'Settings');
    await page.getByText(/^Auto-posts are disabled for groups with more than 200 members/).waitFor();
    await press(page, 'Anyone');
    await page.getByRole('switch', { name: 'Clients can post voice messages' }).click();
    const permission = () => groupOf(it, 'Everyone at Northside')?.permission;
    await until(() => permission()?.voiceMessagePermissions.clientCanPostVoiceMessage);
    await press(page, 'Trainers only');
    await until(() => permission()?.post === 'trainer');
    assert.equal(permission()?.voiceMessagePermissions.clientCanPostVoiceMessage, false);
    await button(page, 'Back').click();

    await chooseInMenu(page, 'Add Members');
    await page.getByRole('checkbox').first().click();
    await press(page, 'Add');
    await see(page, "Couldn't add members.");
    await press(page, 'OK');
    assert.equal(sentTo(it, paths.addUser.slice(1)).length, 0);

    const sam = await it.join('sharedTrainer');
    await press(sam, 'VIEW ALL');
    await button(sam, 'Join Everyone at Northside').click();
    await see(sam, "Couldn't join the group.");
  }, large));

test('after opening an empty group and then a full one, the question is about the full one', () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    await openAll(it);
    await openGroup(page, 'Ideas for spring');
    await see(page, 'This group has no members yet');
    await button(page, 'Back').click();
    sandbox.faults.delay = { [paths.getUserList]: 1500 };
    await openGroup(page, 'Strong together');
    await button(page, 'More').click();
    assert.ok(await button(page, 'Leave Group').isDisabled());
    await press(page, 'Cancel');
    await see(page, 'No activity yet');
    await chooseInMenu(page, 'Leave Group');
    await see(page, 'Leave group?');
    await press(page, 'Leave');
    await until(() => !groupOf(it, 'Strong together')?.members.includes(TARA));
    await see(page, 'Overview');
    await gone(page, 'Strong together');
  }));

test("a group's program can be added, rescheduled and removed, and changing other settings doesn't restore it", () =>
  journey(async (it) => {
    const { page, sandbox } = it;
    const program = () => groupOf(it, 'Ideas for spring')?.addons.masterProgram;
    const changes = () => sentTo(it, paths.setAddons).map(({ body }) => body.addons as GroupAddons);
    await openAll(it);
    await openGroup(page, 'Ideas for spring');
    await button(page, 'Group info').click();
    await press(page, 'Attach a program');
    assert.ok(await button(page, 'Next').isDisabled());
    await page.getByPlaceholder('Search for a program').fill('season');
    await press(page, 'Stronger in a season');

    // After a rejected change, the selection stays.
    sandbox.faults.refuse[paths.setAddons] = { status: 200, code: 9, times: 1 };
    const today = dayjs();
    const later = today.add(1, 'day');
    const pick = (day: ReturnType<typeof dayjs>) =>
      page.getByRole('button', { name: day.format('dddd D MMMM YYYY') }).click();
    await press(page, 'Next');
    await pick(today);
    await press(page, 'Attach');
    await until(() => changes().length === 1);
    await press(page, 'OK');
    await press(page, 'Next');
    await press(page, 'Attach');
    await see(page, getFormattedDate(today));
    assert.deepEqual(program(), {
      enabled: true,
      program: { id: 41, name: 'Stronger in a season' },
      startType: 'specificDate',
      startDate: getAPIFormattedDate(),
      subscribeType: 'addon',
    });

    await button(page, 'Change the program').click();
    await press(page, 'Subscribe as');
    await press(page, 'Core program');
    // The trainer opens another group in between, and looks at its program.
    await send(page, openGroupById(groupOf(it, 'Sunrise runners')?.id ?? 0));
    await button(page, 'Group info').click();
    await button(page, 'Change the program').waitFor();
    for (const shown of ['Sunrise runners', 'Core program']) {
      await page.goBack();
      await see(page, shown);
    }
    await press(page, 'Save');
    await until(() => program()?.subscribeType === 'core');
    await button(page, 'Group info').click();

    await button(page, 'Change the program').click();
    await press(page, 'Edit start date');
    await button(page, getFormattedDate(today)).click();
    await pick(later);
    await press(page, 'Apply');
    await press(page, 'Save');
    // The screen for selecting the day updates too.
    await until(() => changes().length === 4);
    await see(page, getFormattedDate(later));
    assert.equal(program()?.subscribeType, 'core');

    await button(page, 'Change the program').click();
    await press(page, 'Detach program');
    await press(page, 'Detach');
    await see(page, 'Attach a program');
    await button(page, 'Back').click();
    await chooseInMenu(page, 'Settings');
    await page.getByRole('switch', { name: 'Completes a workout' }).click();
    await until(() => changes().length === 6);
    assert.deepEqual(changes().at(-1), {
      workout: { enabled: false },
      activity: { enabled: false },
      masterProgram: {},
    });
    assert.deepEqual(program(), {});

    sandbox.faults.refuse[paths.setAddons] = { status: 406, times: 1 };
    await page.getByRole('switch', { name: 'Completes a cardio activity' }).click();
    await see(page, 'Unable to save group settings');
    await press(page, 'OK');
    assert.equal(await page.getByRole('switch', { name: 'Completes a cardio activity' }).isChecked(), false);

    // Another leader adds a program while these settings are open.
    Object.assign(groupOf(it, 'Ideas for spring')?.addons ?? {}, { masterProgram: { program: { id: 41 } } });
    await page.getByRole('switch', { name: 'Completes a cardio activity' }).click();
    await until(() => groupOf(it, 'Ideas for spring')?.addons.cardio?.enabled);
    assert.equal(program()?.program?.id, 41);
  }));

test('a client sees their own groups and selects the notifications for them', () =>
  journey(async (it) => {
    const { page, sandbox, open } = it;
    const group = groupOf(it, 'Sunrise runners');
    assert.ok(group);
    group.unread[people.fullClient.profile.id] = 3;
    await open('fullClient');
    await see(page, '3');
    await openGroup(page, 'Sunrise runners');
    await until(() => group.unread[people.fullClient.profile.id] === 0);
    await chooseInMenu(page, 'Settings');
    await press(page, 'None');
    await until(() => sandbox.business.threadNotifications[people.fullClient.profile.id]?.[group.threadID] === 'none');
    assert.equal(await page.getByText('Who can post?').count(), 0);
    await button(page, 'Back').click();
    await button(page, 'Back').click();
    await gone(page, '3');
  }));
