// About: groups, challenges

import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { getAPIFormattedDate, getFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { navigateTo } from '@/common/navigation/actions';
import { challengePaths } from '@/feature/community/challenges/paths';
import { getAddons, openAddNewMembersScreen } from '@/feature/community/groups/actions';
import { userGroupPaths } from '@/feature/community/groups/paths';
import { SUBSCRIBE_TYPE } from '@/feature/community/groups/types';
import { openAttachProgram } from '@/feature/community/messenger/actions/sidePanel';
import { closeBrowser, type Journey, send } from './journey';
import { isEnabled, type SavedForm, saveAndGoOn, textIn } from './savedForms';

after(closeBrowser);

const groupName = (text: string) => {
  const find = (page: Page) => page.getByPlaceholder('Name this group').filter({ visible: true }).last();
  return {
    fill: (page: Page) => find(page).fill(text),
    isFilled: async (page: Page) => (await find(page).isVisible()) && (await textIn(find(page))) === text,
  };
};
/** Selects the first person, after the list has loaded. */
const someone = {
  fill: (page: Page) => page.getByRole('checkbox', { checked: false }).filter({ visible: true }).first().click(),
  isFilled: (page: Page) => page.getByRole('checkbox', { checked: true }).filter({ visible: true }).first().isVisible(),
};
const groupOf = ({ sandbox }: Journey) => sandbox.business.userGroups[0];
const challengeOf = ({ sandbox }: Journey) => ({ challenge: sandbox.business.challenges[0].challengeID });

const ofGroups: Record<string, SavedForm> = {
  group: {
    open: ({ page }) => send(page, navigateTo('AddGroup')),
    ...groupName('Moon shots'),
    path: userGroupPaths.add,
  },
  'name of a group': {
    open: (it) => send(it.page, navigateTo('RenameGroup', { id: groupOf(it).id, name: 'Sun' })),
    ...groupName('Mars next'),
    path: userGroupPaths.set,
  },
  'members of a group': {
    open: (it) => send(it.page, openAddNewMembersScreen(groupOf(it).id, groupOf(it).name)),
    ...someone,
    path: userGroupPaths.addUser,
  },
};

const day = dayjs().add(1, 'day');

/** Opens a form for the program of the group. */
const openProgram = async (it: Journey, route: 'EditProgramStartDate' | 'SubscribeAsScreen') => {
  const { page } = it;
  const { id, addons } = groupOf(it);
  const startDate = getAPIFormattedDate();
  Object.assign(addons.masterProgram ?? {}, { startDate, subscribeType: SUBSCRIBE_TYPE.CORE });
  await send(page, getAddons(id));
  await page.waitForFunction(
    ([known, date]) =>
      quillmoorStore.getState().userGroups.groupAddons[known]?.addons?.masterProgram?.startDate === date,
    [id, startDate] as const,
  );
  await send(page, navigateTo(route, { groupID: id }));
};

const ofPrograms: Record<string, SavedForm> = {
  'program of a group': {
    open: async (it) => send(it.page, openAttachProgram(groupOf(it).id)),
    fill: async (page) => {
      await page.getByPlaceholder('Search for a program').fill('season');
      await page.getByText('Stronger in a season', { exact: true }).last().click();
    },
    isFilled: (page) => isEnabled(page.getByRole('button', { name: 'Next' }).filter({ visible: true }).last()),
    save: async (page) => {
      await page.getByText('Next', { exact: true }).last().click();
      await page.getByRole('button', { name: day.format('dddd D MMMM YYYY') }).click();
      await page.getByText('Attach', { exact: true }).last().click();
    },
    path: userGroupPaths.setAddons,
  },
  'first day of a program': {
    open: (it) => openProgram(it, 'EditProgramStartDate'),
    fill: async (page) => {
      await page
        .getByRole('button', { name: /\d{4}$/ })
        .last()
        .click();
      await page.getByRole('button', { name: day.format('dddd D MMMM YYYY') }).click();
      await page.getByText('Apply', { exact: true }).last().click();
    },
    isFilled: (page) =>
      page.getByText(getFormattedDate(day), { exact: true }).filter({ visible: true }).last().isVisible(),
    path: userGroupPaths.setAddons,
  },
  'kind of a program': {
    open: (it) => openProgram(it, 'SubscribeAsScreen'),
    fill: (page) => page.getByRole('radio', { name: 'Add-on program', checked: false }).last().click(),
    isFilled: (page) => page.getByRole('radio', { name: 'Add-on program', checked: true }).last().isVisible(),
    path: userGroupPaths.setAddons,
  },
};

const ofChallenges: Record<string, SavedForm> = {
  'participants of a challenge': {
    open: (it) => send(it.page, navigateTo('ChallengeAddParticipants', challengeOf(it))),
    ...someone,
    path: challengePaths.addParticipants,
  },
  'trainers of a challenge': {
    open: (it) => send(it.page, navigateTo('ChallengeAddTrainer', challengeOf(it))),
    ...someone,
    path: challengePaths.addAdmin,
  },
};

test('a saved form of a group is closed, whatever screen its leader has opened since', () =>
  saveAndGoOn('trainer', ofGroups));
test('the program of a group is saved once, whatever screen its leader has opened since', () =>
  saveAndGoOn('trainer', ofPrograms));
test('people added to a challenge are sent once, whatever screen its leader has opened since', () =>
  saveAndGoOn('trainer', ofChallenges));
