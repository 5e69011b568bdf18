import { applyMiddleware, combineReducers, createStore } from 'redux';
import * as Group from '@/common/group/selectors';
import { navigateTo } from '@/common/navigation/actions';
import { inSessionOf, people, stateOf } from '@/common/testing/people';
import { setUserSettings } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import * as centre from '@/feature/notifications/notificationCenter/actions';
import { notificationCenterEpics } from '@/feature/notifications/notificationCenter/epics';
import * as NotificationCenterModule from '@/feature/notifications/notificationCenter/notificationCenter';
import { notificationCenterPaths as paths } from '@/feature/notifications/notificationCenter/paths';
import { notificationCenterReducer } from '@/feature/notifications/notificationCenter/reducer';
import { NotificationCenterService } from '@/feature/notifications/notificationCenter/service';
import type { NotificationStatus } from '@/feature/notifications/notificationCenter/types';
import { saveSessionUser } from '@/feature/people/clients/actions/session';

const TARA = people.trainer.profile.id;
const CLARA = people.fullClient.profile.id;

/**
 * Starts a fake server with 45 notifications. Each id is its position. The ids in `read` are read, the others unread. `delays`
 * are the response times.
 */
const start = (delays: number[] = [], read: number[] = [], isInSession = true) => {
  const statuses = Array.from({ length: 45 }, (_, id): NotificationStatus => (read.includes(id) ? 'read' : 'unread'));
  const sent = fakeServer(async ({ url, body }) => {
    const { view, start: first, count, id, status } = body as any;
    const list = statuses
      .map((one, place) => ({ id: place, date: '2026-12-01 10:00:00', message: `${place}`, status: one }))
      .filter((one) => view === 'all' || one.status === 'unread');
    await new Promise((answer) => setTimeout(answer, delays.shift() ?? 100));
    if (url.endsWith(paths.setStatus)) statuses[id] = status;
    if (!url.endsWith(paths.getList)) return { data: {} };
    return { data: { notifications: list.slice(first, first + count), total: list.length } };
  });
  const services: any = {
    NotificationCenterService: new NotificationCenterService(new RequestService('https://api.test')),
    NotificationCenterModule,
    Group,
    User,
  };
  const own = stateOf('trainer', { userSettings: { [TARA]: { hasNewNotification: true } } });
  const state: any = isInSession ? inSessionOf(own, 'fullClient') : own;
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const seen: Action[] = [];
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({
      ...others,
      notificationCenterReducer,
      seen: (_state = null, action: Action) => {
        seen.push(action);
        return null;
      },
    }),
    state,
    applyMiddleware(middleware),
  );
  middleware.run(notificationCenterEpics);
  const slice = () =>
    (store.getState() as any).notificationCenterReducer as ReturnType<typeof notificationCenterReducer>;
  return {
    seen,
    statuses,
    slice,
    sent: () => sent.splice(0).map(({ body }) => body as any),
    ids: () => NotificationCenterModule.getNotifications(store.getState() as any).map(({ id }) => id),
    send: async (milliseconds: number, ...actions: Action[]) => {
      for (const action of actions) store.dispatch(action);
      await jest.advanceTimersByTimeAsync(milliseconds);
    },
  };
};
const upTo = (count: number, first = 0) => Array.from({ length: count - first }, (_, index) => first + index);

beforeEach(() => void jest.useFakeTimers());

test("opening the centre clears the trainer's own flag for new notifications, but not in a client's session", async () => {
  const seenIn = async (isInSession: boolean) => {
    const { seen, send } = start([], undefined, isInSession);
    await send(100, centre.openNotificationCenter());
    return seen.filter(setUserSettings.match);
  };
  expect(await seenIn(false)).toEqual([setUserSettings(TARA, { hasNewNotification: false })]);
  expect(await seenIn(true)).toEqual([]);
});

test("the centre loads the selected user's notifications page by page", async () => {
  const { seen, send, sent, ids } = start();
  await send(100, centre.openNotificationCenter());
  expect(seen).toContainEqual(navigateTo('NotificationCenter', { transition: { type: 'slideHorizontal' } }));
  await send(100, centre.extendNotificationCenter(), centre.extendNotificationCenter());
  expect(sent()).toEqual([0, 20].map((first) => ({ userid: CLARA, view: 'all', start: first, count: 20 })));
  expect(ids()).toEqual(upTo(40));
  await send(100, centre.extendNotificationCenter());
  await send(100, centre.extendNotificationCenter());
  expect(ids()).toEqual(upTo(45));
  expect(sent()).toHaveLength(1);
});

test('a response is dropped after the view, the list or the user has changed', async () => {
  const { send, slice, ids } = start([1000, 100, 1000, 100, 1000], [0]);
  await send(0, centre.refreshNotificationCenter());
  await send(2000, centre.setNotificationFilter('unread'));
  expect(ids()).toEqual(upTo(21, 1));
  expect(slice().notifications).toEqual([]);

  await send(0, centre.extendNotificationCenter());
  await send(2000, centre.refreshNotificationCenter());
  expect(ids()).toEqual(upTo(21, 1));
  expect(slice()).toMatchObject({ refreshing: false, inProgress: false });

  await send(0, centre.refreshNotificationCenter());
  await send(2000, saveSessionUser());
  expect(slice()).toMatchObject({ unreadNotifications: [], notifications: [], filter: 'all', refreshing: false });
});

test("after a client's session, the trainer's own notifications are shown again", () => {
  const about = (id: number) => [{ id, date: '2026-12-01 10:00:00', message: '', status: 'read' as const, data: {} }];
  const idsAfter = (...actions: Action[]) =>
    actions
      .reduce(notificationCenterReducer, notificationCenterReducer(undefined, { type: '' }))
      .notifications.map(({ id }) => id);
  const enter = [centre.updateNotificationList(about(1), 1), saveSessionUser(CLARA)];
  expect(idsAfter(...enter)).toEqual([]);
  const readHers = [...enter, centre.updateNotificationList(about(2), 1, false, CLARA)];
  expect(idsAfter(...readHers, saveSessionUser())).toEqual([1]);
  expect(idsAfter(...readHers, saveSessionUser(TARA + 1))).toEqual([]);
  // This case starts in the client's session, without the trainer's own notifications.
  expect(idsAfter(...readHers.slice(2), saveSessionUser())).toEqual([]);
});

test('the next page of unread notifications waits until the server knows what has been read, and skips none', async () => {
  const { send, sent, slice, ids } = start();
  await send(100, centre.setNotificationFilter('unread'));
  sent();
  await send(
    0,
    centre.toggleNotificationItemStatus(3),
    centre.toggleNotificationItemStatus(3),
    centre.toggleNotificationItemStatus(4),
    centre.extendNotificationCenter(),
  );
  expect(slice()).toMatchObject({ enableExtend: false, unreadNotificationsTotal: 43 });
  await send(1000);
  expect(sent()).toEqual([
    { id: 3, status: 'read' },
    { id: 4, status: 'read' },
    { userid: CLARA, view: 'unread', start: 18, count: 20 },
  ]);
  expect(ids()).toEqual([0, 1, 2, ...upTo(40, 5)]);
});

test("the unread view doesn't show a read notification while this change is still being sent", async () => {
  const { send, ids } = start([0, 500, 0]);
  await send(100, centre.refreshNotificationCenter());
  await send(1000, centre.toggleNotificationItemStatus(3), centre.setNotificationFilter('unread'));
  expect(ids()).toEqual([0, 1, 2, ...upTo(21, 4)]);
});

test('after "Mark all as read", the other view shows the notifications as read', async () => {
  const { slice, ids, send } = start();
  await send(150, centre.openNotificationCenter());
  await send(150, centre.setNotificationFilter('unread'));
  await send(150, centre.setRead());
  expect([ids(), slice().unreadNotificationsTotal]).toEqual([[], 0]);
  // The list must not need a request, because the device may be offline.
  await send(0, centre.saveNotificationFilter('all'));
  expect(ids()).toEqual(upTo(20));
  expect(slice().notifications.every(({ status }) => status === 'read')).toBe(true);
});

test('after two quick changes of a notification, the server has the last one', async () => {
  const { send, slice, statuses } = start([0, 500]);
  await send(0, centre.refreshNotificationCenter());
  await send(1000, centre.toggleNotificationItemStatus(1), centre.toggleNotificationItemStatus(1));
  expect([slice().notifications[1].status, statuses[1]]).toEqual(['unread', 'unread']);
});

test.each<[string, Parameters<typeof NotificationCenterModule.getSwitchIntoAction>, string]>([
  ['a client’s changed meal plan', ['trainerUpdate', 'trainerUpdate.mealPlan', false], 'openTrainingPlan'],
  ['nothing for the trainer who changed it', ['trainerUpdate', 'trainerUpdate.mealPlan', true], 'NO_OP'],
  ['comments on a cardio', ['comment.new', undefined, false, 'dailyWorkout', 'cardio'], 'openCardioComment'],
  ['nothing for another type of goal', ['hitTextGoal', undefined, false, undefined, undefined, 'fitnessGoal'], 'NO_OP'],
  ['nothing for a client if it is about a payment', ['paymentEvent', undefined, false], 'NO_OP'],
  ['nothing if the type has the wrong upper and lower case', ['newclientassigned', undefined, true], 'NO_OP'],
  ['nothing if the type is a property of every object', ['constructor', undefined, true], 'NO_OP'],
])('a notification opens %s', (_, about, opening) => {
  expect(NotificationCenterModule.getSwitchIntoAction(...about)).toBe(opening);
});

test('a notification that is read while the list is loading stays read', async () => {
  const { send, slice } = start([100, 1000]);
  await send(100, centre.openNotificationCenter());
  await send(100, centre.refreshNotificationCenter());
  await send(2000, centre.toggleNotificationItemStatus(0));
  expect(slice().notifications[0].status).toBe('read');
});

test('after "mark all as read", all notifications are read, also if the list can’t be reloaded', async () => {
  const { send, slice } = start([100, 100, 10_000]);
  await send(100, centre.openNotificationCenter());
  await send(100, centre.setRead());
  expect(slice().notifications.filter(({ status }) => status !== 'read')).toEqual([]);
});

test("a payment notification stays unread if a trainer presses it in the client's account", async () => {
  const { send, slice, statuses } = start();
  await send(100, centre.openNotificationCenter());
  const press = (id: number, data: object) =>
    send(
      100,
      centre.switchIntoThread({ item: { ...slice().notifications[id], data, disabled: false, isUnreadView: false } }),
    );
  await press(0, { type: 'paymentFailed' });
  await press(1, { type: 'personalBest', dailyWorkoutID: 4 });
  expect(statuses.slice(0, 2)).toEqual(['unread', 'read']);
});
