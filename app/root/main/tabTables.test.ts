import { getClientRoutes, getClientSessionRoutes, getTrainerRoutes } from '@/root/main/tabTables';
import { presentTabs } from '@/ui/tabs/bar/presentTabs';
import type { TabTable } from '@/ui/tabs/bar/types';

jest.mock('@/feature/home/extensions/manifest', () => ({
  extensionManifest: { Rewards: { id: 'rewards', screens: [{ name: 'Points', title: 'Rewards' }] } },
  extensionLibraries: { Rewards: { Points: () => null } },
}));

const partner = { enableExtensionTabs: ['Rewards.Points'], headers: {} };
const client = {
  ...partner,
  allowTotalRedesign: false,
  isLiteApp: false,
  disableForBasicMember: false,
  disableGoalAndHabits: false,
  disableMealPlanner: false,
};
const trainer = { ...partner, disableAppointment: false, enableForFrontDesk: false, isGroupInstructor: false };

const tabsOf = (table: TabTable) =>
  presentTabs(table)
    .map(([name]) => name.replace('Rewards.Points', '+'))
    .join(' ');

test.each([
  [
    'a client whose business has neither goals nor meal plans',
    'Dash Calendar Plans + More',
    { disableGoalAndHabits: true, disableMealPlanner: true },
  ],
  ['a basic member', 'Dash Calendar + More', { disableForBasicMember: true }],
  ['a light-app client', 'Dash + More', { isLiteApp: true, disableForBasicMember: true }],
  [
    'a light-app client in the redesigned look',
    'Home Plans GoalsAndHabits MealPlanner +',
    { isLiteApp: true, allowTotalRedesign: true },
  ],
])('%s has the tabs %s', (_who, tabs, options) => {
  expect(tabsOf(getClientRoutes({ ...client, ...options }))).toBe(tabs);
});

test.each([
  ['Overview Clients Appts Messenger + More', {}],
  ['Overview Clients Messenger + More', { disableAppointment: true }],
  ['Appts Clients + More', { enableForFrontDesk: true, disableAppointment: true }],
  ['Appts + More', { isGroupInstructor: true }],
  ['+ More', { isGroupInstructor: true, disableAppointment: true }],
])('staff have the tabs %s with %j', (tabs, options) => {
  expect(tabsOf(getTrainerRoutes({ ...trainer, ...options }))).toBe(tabs);
});

test("in a basic member's account, a trainer has no tabs for plans or the profile", () => {
  const session = (disableForBasicMember: boolean) =>
    tabsOf(getClientSessionRoutes({ ...partner, disableForBasicMember }));
  expect(session(true)).toBe('Dash Calendar +');
  expect(session(false)).toBe('Dash Calendar Plans GoalsAndHabits MealPlanner + ClientProfile');
});
