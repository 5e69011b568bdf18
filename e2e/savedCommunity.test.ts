// About: groups, challenges

import { after, test } from 'node:test';
import type { Page } from 'playwright-core';
import { navigateTo } from '@/common/navigation/actions';
import { challengePaths } from '@/feature/community/challenges/paths';
import { openAddNewMembersScreen } from '@/feature/community/groups/actions';
import { userGroupPaths } from '@/feature/community/groups/paths';
import { closeBrowser, type Journey, send } from './journey';
import { type SavedForm, saveAndGoOn } from './savedForms';

after(closeBrowser);

const groupName = (text: string) => {
  const find = (page: Page) => page.getByPlaceholder('Name this group').filter({ visible: true }).last();
  return {
    fill: (page: Page) => find(page).fill(text),
    isFilled: async (page: Page) => (await find(page).isVisible()) && (await find(page).inputValue()) === text,
  };
};
/** Those who can be chosen come when they are loaded. */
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

test('what is saved of a group ends its form, wherever its leader is by then', () => saveAndGoOn('trainer', ofGroups));
test('who is brought into a challenge is sent once, wherever its leader is by then', () =>
  saveAndGoOn('trainer', ofChallenges));
