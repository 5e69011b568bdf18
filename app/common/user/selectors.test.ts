import * as Group from '@/common/group/selectors';
import { inSessionOf, type PersonKey, people, stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { system } from '@/platform/system/system';

const questions = {
  trainer: User.isTrainer,
  client: User.isClient,
  ownerPrivilege: User.hasPrivilegeOwner,
  adminPrivilege: User.hasPrivilegeAdmin,
  managerPrivilege: User.hasPrivilegeManager,
  sharedPrivilege: User.hasPrivilegeSharedTrainer,
  regularTrainer: User.isRegularTrainer,
  groupInstructor: User.isGroupInstructor,
  frontdesk: Group.isFrontdesk,
  basic: User.isBasicMember,
  fullAccess: User.isFullAccessMember,
  prospect: User.isProspectUser,
  mayJoin: User.isConvertProspectEnable,
  xolClient: User.isXolClient,
  clients: User.allowManagclient,
  appointments: User.allowManageAppointment,
  exercises: User.allowEditCustomExercise,
  redesign: Group.allowTotalRedesign,
  lightApp: Group.isLiteApp,
};

const manages = 'clients appointments';
const answers: Record<PersonKey, string> = {
  owner: `trainer ownerPrivilege adminPrivilege managerPrivilege sharedPrivilege ${manages} exercises`,
  administrator: `trainer adminPrivilege managerPrivilege sharedPrivilege ${manages} exercises`,
  manager: `trainer managerPrivilege sharedPrivilege ${manages} exercises`,
  sharedTrainer: `trainer sharedPrivilege ${manages}`,
  trainer: `trainer regularTrainer ${manages} exercises`,
  frontDesk: `trainer managerPrivilege sharedPrivilege frontdesk ${manages}`,
  groupInstructor: 'trainer groupInstructor',
  fullClient: 'client fullAccess appointments',
  basicClient: 'client basic appointments',
  clubClient: 'client fullAccess xolClient appointments redesign',
  prospect: 'client basic prospect mayJoin xolClient appointments redesign',
  lightAppClient: 'client basic xolClient lightApp',
};

test.each(Object.keys(answers) as PersonKey[])('%s has the permissions of the role', (key) => {
  const state = stateOf(key);
  const yes = Object.entries(questions).filter(([, ask]) => ask(state));
  expect(yes.map(([name]) => name)).toEqual(answers[key].split(' '));
});

test('without a current user there is no role, no token and no permission', () => {
  const state = {
    ...stateOf('owner'),
    user: { ...stateOf('owner').user, userid: undefined, token: undefined, accounttype: undefined },
  };
  expect(Object.values(questions).some((ask) => ask(state))).toBe(false);
  expect(User.isSignedIn(state)).toBe(false);
  expect(User.auth(state)).toBe('');
  expect(User.settings(state)).toEqual({});
  expect(User.profile(state)).toEqual({});
  expect(User.isEmailNotificationsTurnedOff(state)).toBe(false);
});

describe("a trainer in a client's account", () => {
  const own = stateOf('trainer');
  const state = inSessionOf(own, 'fullClient');
  const { trainer, fullClient } = people;

  test("uses the client's data with the trainer's own permissions and token", () => {
    expect([User.id(state), User.id(state, true), User.getClientContext(state)]).toEqual([11, 5, 11]);
    expect(User.profile(state)).toBe(fullClient.profile);
    expect(User.groupSettings(state)).toBe(own.groupSettings[5]);
    expect([User.isClientSession(state), User.isSwitchIntoSession(state)]).toEqual([true, true]);
    expect([User.isClientSession(own), User.isSwitchIntoSession(own)]).toEqual([false, false]);
    expect([User.isTrainer(state), User.allowEditCustomExercise(state)]).toEqual([true, true]);
  });

  test("gets the client's settings with the trainer's own units, as the same object each time", () => {
    const { unitWeight, unitDistance, unitBodystat } = trainer.settings;
    const settings = User.settings(state);
    expect(settings).toEqual({ ...fullClient.settings, unitWeight, unitDistance, unitBodystat });
    expect(User.settings({ ...state })).toBe(settings);
    expect(User.settings(state, true)).toBe(trainer.settings);
    expect(User.settings({ ...state, userSettings: { 11: fullClient.settings } })).toBe(fullClient.settings);
  });

  test('can view a client in a pop-up without switching into the account', () => {
    const session = { inProgress: false, userid: 11, type: OPEN_MODE.POP_UP };
    expect(User.isSwitchIntoSession({ ...state, session })).toBe(false);
    expect(User.id({ ...state, session })).toBe(11);
  });

  test("uses the client whose item is open, also outside the client's account", () => {
    expect(User.getClientContext({ ...own, clientContext: { clientID: 12 } })).toBe(12);
    const opened = {
      ...own,
      userProfile: { ...own.userProfile, 11: fullClient.profile },
      clientContext: { clientID: 11 },
    };
    expect([User.age(own), User.age(opened)]).toEqual([undefined, User.age(stateOf('fullClient'))]);
  });
});

test('a client who is signed in uses their own account', () => {
  expect(User.isClientSession(stateOf('fullClient'))).toBe(true);
  expect(User.isSwitchIntoSession(stateOf('fullClient'))).toBe(false);
});

test('e-mails count as turned off if all kinds for the role are', () => {
  const off = (key: PersonKey, email?: object) =>
    User.isEmailNotificationsTurnedOff({ ...stateOf(key), userSettings: { [people[key].profile.id]: { email } } });
  expect(off('fullClient', { newMessage: false, news: true })).toBe(true);
  expect(off('fullClient', { trainerUpdates: true })).toBe(false);
  expect(off('trainer', { reminders: true })).toBe(true);
  expect(off('trainer', { zapierEvents: true })).toBe(false);
  expect(off('trainer')).toBe(false);
});

test('profiles are fetched if they are missing or older than a day', () => {
  const hours = (count: number) => ({ timestamp: Date.now() - count * 3_600_000 });
  expect(User.usersNeedDownloadProfile([1, 2, 3, 4], { 1: hours(1), 2: hours(25), 3: {} })).toEqual([2, 3, 4]);
});

test("a trainer's badge counts unread messages and groups", () => {
  const unread = {
    messengerV4: { threads: { totalThreadsUnreadCount: { unread: true, count: 3 } } } as RootState['messengerV4'],
    userGroups: { totalUnreadCount: { unread: true, count: 2 } } as RootState['userGroups'],
  };
  const badge = User.trainerBadgeData({ ...stateOf('trainer'), ...unread });
  expect(badge).toEqual({ showBadgeIcon: true, unreadCount: 5 });
  expect(User.trainerBadgeData({ ...stateOf('trainer'), ...unread })).toBe(badge);
  expect(User.trainerBadgeData(stateOf('trainer'))).toEqual({ showBadgeIcon: false, unreadCount: 0 });
});

test('finds a location among those of the business and of clients', () => {
  const state = {
    ...stateOf('trainer'),
    location: { 11: { id: 7, name: 'Harbour' } },
  };
  state.user = { ...state.user, userLocations: [{ id: 1, name: 'Northside' }] };
  expect([1, 7, 9, undefined].map((id) => User.getLocationName(state, id))).toEqual([
    'Northside',
    'Harbour',
    undefined,
    undefined,
  ]);
});

test("the remaining days of a guest's pass decrease also without a connection", () => {
  const { profile } = people.prospect;
  const readBefore = (days: number) => {
    const timestamp = Date.now() - days * 86_400_000;
    return User.prospectUserDaysRemaining(
      stateOf('prospect', { userProfile: { [profile.id]: { ...profile, timestamp } } }),
    );
  };
  expect([0, 2, 9].map(readBefore)).toEqual([5, 3, 0]);
});

describe('the paths of message files', () => {
  afterEach(() => jest.restoreAllMocks());

  test("a photo's path has a scheme only for Android's gallery", () => {
    const path = User.messengerPhotosPath(12, 345, false);
    expect(path).toMatch(/[^/]\/user12photosfull345\.png$/);
    const thumbnail = path.replace('full', 'thumbs');
    expect(User.messengerPhotosPath(12, 345, true, true)).toBe(thumbnail);
    jest.replaceProperty(system, 'isAndroid', true);
    expect(User.messengerPhotosPath(12, 345, true, true)).toBe(`file://${thumbnail}`);
  });

  test.each([
    ['Week 1 – plan.pdf', 'Week 1 _ plan.pdf'],
    ['../../user5photosfull1.png', 'user5photosfull1.png'],
    ['C:\\plans\\..', '.'],
    ['план%2F..\ud800.pdf', 'план_2F._.pdf'],
    [`${'x'.repeat(400)}.pdf`, `${'x'.repeat(56)}.pdf`],
  ])('a file that another user named %j stays in its folder', (fileName, kept) => {
    const folder = User.messengerPhotosPath(1, 1, false).split('/user1')[0];
    expect(User.messengerFilePath(fileName, 5, 9)).toBe(`${folder}/user5file9-${kept}`);
  });
});
