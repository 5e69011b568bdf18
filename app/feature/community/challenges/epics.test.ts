import isEqual from 'fast-deep-equal';
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { backTo, closeScreen, popToTop } from '@/common/navigation/actions';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { UserService } from '@/common/user/service';
import { afterRestart } from '@/core/persistence/testing/afterRestart';
import { showInfo } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import * as actions from '@/feature/community/challenges/actions';
import { groupChallengesEpics } from '@/feature/community/challenges/epics';
import { challengePaths as paths } from '@/feature/community/challenges/paths';
import { groupChallengesReducer, persist } from '@/feature/community/challenges/reducer';
import { getParticipants, isChallengeLeader } from '@/feature/community/challenges/selectors';
import { GroupChallengeService } from '@/feature/community/challenges/service';

type Answer = (body: any) => unknown;

type Screen = { key: string; name: string; params?: object };
const details: Screen = { key: 'Steps', name: 'ChallengeDetails', params: { challenge: 5 } };

const start = (answers: Record<string, Answer> = {}, open = [details], stored?: object) => {
  const sent = fakeServer(async ({ url, body }) => {
    const path = url.replace(/^https:\/\/api.test\/+/, '');
    return { data: (await answers[path]?.(body)) ?? {} };
  });
  const requests = new RequestService('https://api.test');
  const services: any = {
    groupChallengeService: new GroupChallengeService(requests),
    userService: new UserService(requests),
    InfoBlock: new Proxy({}, { get: () => () => undefined }),
    NavigationService: {
      selectors: {
        mainTabsFocusedName: () => undefined,
        isScreenInRoutes: () => () => false,
        currentScreenKey: () => open.at(-1)?.key,
        currentScreenName: () => open.at(-1)?.name,
        currentScreenParams: () => open.at(-1)?.params,
        getSnapshot: () => ({ routes: open }),
      },
    },
    User,
  };
  const seen: Action[] = [];
  const state = stateOf('trainer');
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const middleware = createEpicMiddleware(services);
  const record = () => (next: (action: unknown) => unknown) => (action: unknown) => {
    seen.push(action as Action);
    return next(action);
  };
  const store = createStore(
    combineReducers({ ...others, groupChallenges: groupChallengesReducer }),
    { ...state, ...(stored && { groupChallenges: stored }) } as any,
    applyMiddleware(record, middleware),
  );
  middleware.run(groupChallengesEpics);
  return {
    bodies: (path: string) => sent.filter(({ url }) => url.endsWith(path)).map(({ body }) => body as any),
    types: () => seen.map(({ type }) => type),
    closings: () => seen.filter(({ type }) => /POP_TO_TOP|BACK_TO|CLOSE_SCREEN/.test(type)),
    state: () => store.getState() as unknown as RootState,
    send: async (...all: Action[]) => {
      for (const action of all) store.dispatch(action);
      await new Promise((resolve) => setTimeout(resolve, 20));
    },
  };
};

const steps = { challengeID: 5, challengeName: 'Steps', challengeType: 'leaderBoard' } as const;
const open = { [paths.get]: () => ({ challenge: steps }) };
const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

test.each([
  ['a place on the podium', actions.handleChallengeFinishNotification(5, 3), 'SHOW_SUMMARY_LEADERBOARD_CHALLENGE', 1],
  ['the fourth place', actions.handleChallengeFinishNotification(5, 4), 'SHOW_SUMMARY_LEADERBOARD_CHALLENGE', 0],
  ['no place', actions.handleChallengeFinishNotification(5, 0), 'SHOW_SUMMARY_LEADERBOARD_CHALLENGE', 0],
  ['the top', actions.handleChallengeThresholdNotification(5, 4), 'SHOW_SUMMARY_THRESHOLD_CHALLENGE', 1],
  ['a level below it', actions.handleChallengeThresholdNotification(5, 3), 'SHOW_SUMMARY_THRESHOLD_CHALLENGE', 0],
])('a push notification that opens a challenge celebrates the right result: %s', async (_, push, summary, times) => {
  const app = start(open);
  await app.send(push);
  expect(app.types().filter((type) => type === summary)).toHaveLength(times);
  expect(app.types().some((type) => type.endsWith('NAVIGATE_TO_ROUTE'))).toBe(true);
  expect(app.state().groupChallenges.challengeList.data.challenges[5].challengeName).toBe('Steps');
});

test('an unknown challenge shows a loading indicator until it opens, also if another one was pressed before', async () => {
  const answers: Record<number, () => void> = {};
  const get = ({ challengeID }: { challengeID: number }) =>
    new Promise((resolve) => {
      answers[challengeID] = () => resolve({ challenge: { ...steps, challengeID } });
    });
  const app = start({ [paths.get]: get });
  const opening = () => app.state().groupChallenges.openingID;
  await app.send(actions.openChallengeScreen(5), actions.openChallengeScreen(6));
  expect(opening()).toBe(6);
  answers[6]();
  await app.send();
  expect(opening()).toBeUndefined();
  expect(app.types().filter((type) => type.endsWith('NAVIGATE_TO_ROUTE'))).toHaveLength(1);
});

test('after a removal each open list is reloaded with its own search', async () => {
  const someone = { userID: 1, name: 'Ann Lee', points: 5, level: 1 };
  const app = start({
    ...open,
    [paths.getLeaderboardParticipantList]: () => ({ participants: [someone, null, { userID: 2 }], total: 1 }),
    [paths.getParticipantOverview]: () => ({ levels: {} }),
  });
  await app.send(
    actions.setChallengeDetails(steps),
    actions.getLeaderboardParticipantListAction(5, 'initial', '', 'tab'),
    actions.getLeaderboardParticipantListAction(5, 'initial', 'a'),
    actions.getLeaderboardParticipantListAction(5, 'initial', 'ann'),
  );
  await wait(320);
  const terms = () => app.bodies(paths.getLeaderboardParticipantList).map(({ searchTerm }) => searchTerm);
  expect(terms()).toEqual([null, 'ann']);
  expect(getParticipants(5, 'all')(app.state()).rows).toEqual([someone]);

  await app.send(actions.removeChallengeParticipantAction({ challengeID: 5, userID: 1 }));
  await wait(320);
  expect(terms().slice(2)).toEqual([null, 'ann']);

  // Closing the list clears the search results, also those that arrive later.
  await app.send(
    actions.getLeaderboardParticipantListAction(5, 'initial', 'ann'),
    actions.clearChallengeParticipants(5, 'all'),
  );
  await wait(320);
  expect(app.state().groupChallenges.participants[5].all).toBeUndefined();
  await app.send(actions.removeChallengeParticipant({ challengeID: 5, userID: 1 }));
  expect(getParticipants(5, 'tab')(app.state()).rows).toEqual([]);
});

test('a known challenge can be read without a response after a restart, until the server has deleted it', async () => {
  const ann = { userID: 1, name: 'Ann Lee', points: 5, level: 1 };
  const levels = { level1: { participants: [{ name: 'Ann Lee', points: 5 }], participantCount: 1 } };
  const admin = { userID: 2, name: 'Tara Brook', challengeRole: 'challengeLeader' };
  const look = [
    actions.openChallengeScreen(5),
    actions.getParticipantOverviewAction({ challengeID: 5, participantsToDisplay: 2 }),
    inPlace(actions.getLeaderboardParticipantListAction(5, 'initial')),
    inPlace(actions.getChallengeAdminListAction(5)),
  ];
  const before = start({
    ...open,
    [paths.getLeaderboardParticipantList]: () => ({ participants: [ann], total: 1 }),
    [paths.getParticipantOverview]: () => ({ levels }),
    [paths.getAdminList]: () => ({ admins: [admin], total: 1 }),
  });
  await before.send(...look);
  await before.send(actions.clearChallengeParticipants(5, 'all'));
  const stored = await afterRestart(persist, before.state().groupChallenges);

  const silent = Object.fromEntries(Object.values(paths).map((path) => [path, () => Promise.reject(new Error())]));
  const app = start(silent, [], stored);
  await app.send(...look);
  expect(app.types().filter((type) => type.endsWith('NAVIGATE_TO_ROUTE'))).toHaveLength(1);
  expect(app.types()).not.toContain(showInfo.type);
  expect(getParticipants(5, 'all')(app.state()).rows).toEqual([ann]);
  const { details: kept, overviews, admins } = app.state().groupChallenges;
  expect([kept[5], overviews[5].levels, admins[5].rows]).toEqual([steps, levels, [admin]]);

  const gone = start({ [paths.get]: () => ({ code: 406 }) }, [details], stored);
  await gone.send(look[0]);
  expect(gone.closings()).toEqual([closeScreen('Steps')]);
  expect(gone.types()).toContain(showInfo.type);
  expect(gone.state().groupChallenges).toMatchObject({ details: {}, participants: {}, overviews: {}, admins: {} });
});

test('a user who stops leading a challenge doesn’t see the leaders’ actions any more', async () => {
  let singedInRole = 'challengeLeader';
  const app = start({
    [paths.get]: () => ({ challenge: { ...steps, singedInRole } }),
    [paths.setAdminRole]: ({ challengeRole }) => {
      singedInRole = challengeRole;
    },
  });
  const own = User.id(app.state(), true) ?? 0;
  await app.send(actions.getChallengeAction(5));
  expect(isChallengeLeader(5)(app.state())).toBe(true);
  await app.send(
    actions.setChallengeAdminRoleAction({ challengeID: 5, userID: own, challengeRole: 'challengeTrainer' }),
  );
  expect(isChallengeLeader(5)(app.state())).toBe(false);
});

test('a check that replaces another one leaves no loading indicator', async () => {
  const app = start({ 'user/checkPermission': () => ({ manageUser: true }) });
  await app.send(
    actions.checkManageUserPermissionAction({ userID: 1, isAdmin: true }),
    actions.checkManageUserPermissionAction({ userID: 2, isAdmin: false }),
  );
  const { isLoadingAdminPermissions, isLoadingParticipantPermissions } = app.state().groupChallenges;
  expect([isLoadingAdminPermissions, isLoadingParticipantPermissions]).toEqual([false, false]);
});

test('the newest response counts, a code is a refusal, and of two challenges only the last pressed opens', async () => {
  const asked: number[] = [];
  const app = start({
    [paths.getList]: async () => {
      const isFirst = asked.push(1) === 1;
      if (isFirst) await wait(30);
      return { challenges: isFirst ? [] : [steps] };
    },
    [paths.get]: async ({ challengeID }) => {
      if (challengeID === 5) await wait(30);
      return { challenge: { ...steps, challengeID, singedInRole: 'challengeParticipant' } };
    },
    [paths.leave]: () => ({ code: 500, message: 'Not now' }),
  });
  await app.send(
    actions.getListChallengeAction('mine'),
    actions.getListChallengeAction('mine'),
    actions.openChallengeScreen(5),
    actions.openChallengeScreen(6),
    actions.leaveChallengeAction(5),
  );
  await wait(40);
  expect(app.state().groupChallenges.challengeList.data.mineIds).toEqual([5]);
  expect(Object.keys(app.state().groupChallenges.details)).toEqual(['6']);
  expect(app.types().filter((type) => type.endsWith('POP_TO_TOP'))).toEqual([]);
});

test('a listed challenge opens before the response', async () => {
  const app = start({
    [paths.getList]: () => ({ challenges: [steps] }),
    [paths.get]: () => new Promise(() => undefined),
  });
  await app.send(actions.getListChallengeAction('mine'));
  await app.send(actions.openChallengeScreen(5));
  expect(app.types().some((type) => type.endsWith('NAVIGATE_TO_ROUTE'))).toBe(true);
  expect(app.state().groupChallenges.details[5]).toEqual(steps);
});

test('a challenge doesn’t open after its user has opened another screen', async () => {
  const screens = [details];
  const slow = async () => {
    await wait(10);
    return { challenge: steps };
  };
  const app = start({ [paths.get]: slow }, screens);
  const asking = app.send(actions.openChallengeScreen(5));
  screens.push({ key: '7', name: 'MessengerThreadV4' });
  await asking;
  expect(app.types().filter((type) => type.endsWith('NAVIGATE_TO_ROUTE'))).toEqual([]);
});

test('a challenge that was already deleted can be deleted and left', async () => {
  const gone = () => ({ code: 406, message: 'This challenge is gone' });
  const app = start({ [paths.get]: gone, [paths.delete]: gone, [paths.leave]: gone });
  await app.send(actions.deleteChallengeAction(5), actions.leaveChallengeAction(5));
  expect(app.closings()).toEqual([backTo('TrainerMain'), closeScreen('Steps'), popToTop()]);
  // A conversation that the user has opened meanwhile stays open.
  const left = start({ [paths.get]: gone, [paths.delete]: gone, [paths.leave]: gone }, [
    details,
    { key: '7', name: 'MessengerThreadV4' },
  ]);
  await left.send(actions.deleteChallengeAction(5), actions.leaveChallengeAction(5));
  expect(left.closings().every((closing) => isEqual(closing, closeScreen('Steps')))).toBe(true);
});

test('a deleted challenge leaves the list, also if the list can’t be reloaded, and all of its screens close', async () => {
  const participants = { key: 'Steps people', name: 'ChallengeParticipantList', params: { challenge: 5 } };
  const noList = () => Promise.reject(new Error('No answer'));
  const app = start({ ...open, [paths.getList]: noList }, [details, participants]);
  await app.send(actions.setChallengeList({ data: [{ ...steps, singedInRole: 'challengeLeader' }], view: 'mine' }));
  await app.send(actions.deleteChallengeAction(5));
  expect(app.state().groupChallenges.challengeList.data).toMatchObject({ mineIds: [], challenges: {} });
  expect(app.closings()).toContainEqual(closeScreen(participants.key));
});

test.each([
  [3, true],
  [4, true],
  [5, false],
])('with %s participants by now, a challenge of four is deleted: %s', async (userCount, isDeleted) => {
  let challenge = { ...steps, userCount: 4 };
  const app = start({ [paths.get]: () => ({ challenge }) });
  await app.send(actions.getChallengeAction(5));
  challenge = { ...steps, userCount };
  await app.send(actions.deleteChallengeAction(5));
  expect(app.bodies(paths.delete)).toHaveLength(isDeleted ? 1 : 0);
  expect(app.types().includes(showInfo.type)).toBe(!isDeleted);
});

test('joining with a lost response and then leaving ends outside the challenge, without an error message', async () => {
  const heard: string[] = [];
  const app = start({
    [paths.join]: () => {
      if (heard.push('join') === 1) throw new Error('No answer');
    },
    [paths.leave]: () => void heard.push('leave'),
    [paths.getList]: () => ({ challenges: [] }),
  });
  await app.send(actions.joinChallengeAction(5), actions.leaveChallengeAction(5));
  await wait(600);
  expect(heard).toEqual(['join', 'join', 'leave']);
  expect(app.types()).not.toContain(showInfo.type);
  expect(app.types().some((type) => type.endsWith('POP_TO_TOP'))).toBe(true);
});

test('a list that the home loads shows no message without a connection, but shows why the server refuses', async () => {
  const lost = start({ [paths.getList]: () => Promise.reject(new Error('no connection')) });
  await lost.send(actions.getListChallengeAction('mine'));
  expect(lost.types()).not.toContain(showInfo.type);
  expect(lost.state().groupChallenges.listStatus.mine).toBe('error');
  const refused = start({ [paths.getList]: () => ({ code: 403, message: 'Not for you' }) });
  await refused.send(actions.getListChallengeAction('mine'));
  expect(refused.types()).toContain(showInfo.type);
});

test('each list and each challenge has its own loading indicator, which a failure hides', async () => {
  const joining = later<object>();
  const app = start({
    [paths.getList]: ({ view }) => (view === 'all' ? new Promise(() => undefined) : { challenges: [] }),
    [paths.join]: () => joining.promise,
  });
  const load = (view: 'all' | 'mine') => actions.getListChallengeAction(view);
  await app.send(load('all'), load('mine'), actions.joinChallengeAction(5));
  expect(app.state().groupChallenges).toMatchObject({
    listStatus: { all: 'loading', mine: 'success' },
    isChanging: { 5: true },
  });
  joining.give({ code: 500 });
  await app.send();
  expect(app.state().groupChallenges.isChanging).toEqual({ 5: false });
});

test('after a trainer is removed or promoted, an older list is ignored, and the current one is loaded', async () => {
  const older = later<object>();
  const trainer = (userID: number, challengeRole = 'challengeTrainer') => ({ userID, name: 'Tara', challengeRole });
  const before = { admins: [trainer(1), trainer(2)], total: 2 };
  const responses: unknown[] = [before, older.promise, { code: 500 }];
  const promoted = trainer(2, 'challengeLeader');
  // Another trainer has been added.
  const current = { admins: [promoted, trainer(3)], total: 2 };
  const app = start({ [paths.getAdminList]: () => responses.shift() ?? current });
  const rows = () => app.state().groupChallenges.admins[5].rows;
  await app.send(actions.getChallengeAdminListAction(5));
  await app.send(inPlace(actions.getChallengeAdminListAction(5)));
  await app.send(actions.removeChallengeAdminAction({ challengeID: 5, userID: 1 }));
  older.give(before);
  await app.send();
  expect(rows()).toEqual([trainer(2)]);
  await app.send(actions.setChallengeAdminRoleAction({ challengeID: 5, userID: 2, challengeRole: 'challengeLeader' }));
  expect(rows()).toEqual(current.admins);
});
