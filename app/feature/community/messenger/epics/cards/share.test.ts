/*
 * Runs card actions through `cardEpics` and checks which actions come out. `follow` builds a fixed
 * state and a store whose reducer only records, dispatches one action and returns what the epics
 * answered, so a test compares a list of emitted actions. The state stays the same during a run,
 * whatever the answers would change in it. Thread 8 belongs to group 3, while thread 7 isn't in
 * the state and is treated as a private thread.
 */
import { applyMiddleware, createStore } from 'redux';
import { type Observable, of, throwError } from 'rxjs';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { selectors } from '@/common/navigation/navigationService';
import { RouteNames } from '@/common/navigation/routeNames';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { addSelectedClient, selectedThreadId } from '@/feature/community/messenger/actions/compose';
import { openMessengerWorkout } from '@/feature/community/messenger/actions/media';
import * as sending from '@/feature/community/messenger/actions/sending';
import { cardEpics } from '@/feature/community/messenger/epics/cards/share';
import { messengerReducer } from '@/feature/community/messenger/reducer/messengerV4';
import { threadKey } from '@/feature/community/messenger/threadKey';
import { ThreadType } from '@/feature/community/messenger/types';

const GROUP_THREAD = 8;
const initial = { type: 'start' };

type Setting = { as?: 'trainer' | 'fullClient'; before?: Action[]; answer?: Observable<unknown> };

/** Returns the actions that follow after this action. */
const follow = (action: Action, { as = 'trainer', before = [], answer }: Setting = {}) => {
  const seen: Action[] = [];
  // The explicit `undefined` makes `initial` the first action that the reducer sees, so it returns
  // its default state before the actions of `before` are applied.
  const messengerV4 = [initial, ...before].reduce<any>(messengerReducer, undefined);
  const threads = { [GROUP_THREAD]: { threadID: GROUP_THREAD, threadType: ThreadType.UserGroupThread } };
  const state = {
    ...stateOf(as),
    messengerV4: { ...messengerV4, threads: { ...messengerV4.threads, threads } },
    userGroups: { data: [{ id: 3, threadID: GROUP_THREAD }] },
    workoutDef: { data: { 3: { workoutData: [], planId: 12 } } },
  };
  const middleware = createEpicMiddleware(
    servicesWith({ RouteNames, User, workoutDefService: { get$: () => answer } as any }),
  );
  const log = (slice: any = state, one: Action) => {
    seen.push(one);
    return slice;
  };
  const store = createStore(log as any, applyMiddleware(middleware));
  middleware.run(cardEpics);
  // Creating the store and starting the epics may already have logged actions, such as Redux's own
  // init action. They are dropped so that the dispatched action is at index 0.
  seen.length = 0;
  store.dispatch(action);
  // Index 0 is the dispatched action itself. The service answers synchronously (`of`,
  // `throwError`), so the answers are already in the list when `dispatch` returns.
  return seen.slice(1) as any[];
};

const product = { planID: 4, couponID: 'TEN', detail: { planDetail: { planID: 4, name: 'Coaching' } } };
const visit = { appointmentTypeID: 2, detail: { name: 'Check-in', isActive: true } };
const outside = { externalAppointmentTypeID: 'x' };

// Each row has the action, the part of the request that goes beyond thread, text and type, and the
// record expected in the local message. The workout id '123' is passed as a string and must arrive
// as the number 123.
test.each([
  [sending.postMessengerWod(7, '123', 'a'), { workoutInfo: { workoutID: 123 } }, { workoutInfo: { workoutID: 123 } }],
  [
    sending.postMessengerProduct(7, product, 'a'),
    { productInfo: { planID: 4, couponID: 'TEN' } },
    { productInfo: product },
  ],
  [
    sending.postMessengerAppointment(7, 'a', visit),
    { appointmentInfo: { appointmentTypeID: 2 } },
    { appointmentInfo: visit },
  ],
  [sending.postMessengerAppointment(7, 'a', undefined, outside), { externalAppointmentInfo: outside }, {}],
])('$type sends ids, and shows the complete record', (action, request, shown) => {
  const [reply, leave] = follow(action);
  expect(reply.payload.requestBody).toEqual({ threadID: 7, body: 'a', type: 'text', ...request });
  expect(reply.payload.localMessage).toMatchObject({ body: 'a', ...shown });
  expect([navigateTo.type, navigateBack.type]).toContain(leave.type);
});

test('sharing a workout returns to its thread, for private threads and groups', () => {
  const shownAfter = (threadId: number) => follow(sending.postMessengerWod(threadId, 1, ''))[1];
  expect(shownAfter(7)).toEqual(navigateTo('MessengerThreadV4', { threadId: 7 }, threadKey(7)));
  // The group id 3 comes from `userGroups` in the state, where thread 8 is entered. The action
  // carries only the thread id.
  const group = { threadId: GROUP_THREAD, groupId: 3 };
  expect(shownAfter(GROUP_THREAD)).toEqual(navigateTo('GroupThreadV4', group, threadKey(GROUP_THREAD)));
});

test('an offer is sent to its thread, or to the clients who are selected for a new message', () => {
  // Client 9 is selected and thread 8 was found, so 8 is the thread of the new message and 7 is
  // another conversation.
  const chosen = { before: [addSelectedClient({ id: 9 }), selectedThreadId(8)] };
  const typesOf = (action: Action, setting?: Setting) => follow(action, setting)[0].type;
  expect(typesOf(sending.shareMessengerProduct(7, product, ''))).toBe('POST_MESSENGER_PRODUCT');
  expect(typesOf(sending.shareMessengerProduct(7, product, ''), chosen)).toBe('POST_MESSENGER_PRODUCT');
  expect(typesOf(sending.shareMessengerProduct(8, product, ''), chosen)).toBe('POST_PRODUCT_MESSAGE_COMPOSE');
  // The clients have written in the meantime, and their thread is open in front of the new message.
  const look = jest.spyOn(selectors, 'getSnapshot').mockReturnValue({ routes: [{ key: threadKey(8) }] } as any);
  expect(typesOf(sending.shareMessengerProduct(8, product, ''), chosen)).toBe('POST_MESSENGER_PRODUCT');
  // The spy replaces a method of a shared object, so the lines below would still see the mocked
  // route without this.
  look.mockRestore();
  expect(typesOf(sending.shareMessengerAppointment(7, visit, ''))).toBe('POST_MESSENGER_APPOINTMENT');
  expect(typesOf(sending.shareMessengerAppointment(undefined, visit, ''))).toBe('POST_APPOINTMENT_MESSAGE_COMPOSE');
});

test('a card shows whether its workout still exists, and keeps the plan of the loaded definition', () => {
  const load = (answer: Observable<unknown>) => follow(sending.getWodById(3), { answer })[0].payload;
  // The answer has no plan id, so 12 can only come from the definition that the state holds for
  // workout 3.
  expect(load(of({ data: { workoutDef: [{ id: 3 }] } }))).toMatchObject({ id: 3, planId: 12 });
  expect(load(of({ data: { workoutDef: [] } }))).toEqual({ id: 3, error: 'ENTRY_DELETED' });
  expect(load(throwError(() => ({ response: { data: { code: 403 } } })))).toEqual({ id: 3, error: 'NO_PRIVILEGE' });
  // Without a connection, the stored workout stays visible.
  expect(follow(sending.getWodById(3), { answer: throwError(() => ({})) })).toEqual([]);
});

test('clients continue with their copy of a workout, trainers see the shared one', () => {
  const open = openMessengerWorkout({ messageId: 41, workoutId: 3, dailyWorkoutID: 77 });
  expect(follow(open, { as: 'fullClient' })[0]).toMatchObject({ type: 'OPEN_DAILY_WORKOUT', payload: { id: 77 } });
  expect(follow(open)[0]).toMatchObject({ type: 'OPEN_WORKOUT_DEF', payload: { id: 3, mode: 'DISPLAY_ONLY' } });
  // Without `dailyWorkoutID` the client gets the shared definition 3 too, but in order to start
  // it, and with the id of the message.
  const first = openMessengerWorkout({ messageId: 41, workoutId: 3 });
  expect(follow(first, { as: 'fullClient' })[0].payload).toMatchObject({ id: 3, mode: 'START_ONLY', messageID: 41 });
});
