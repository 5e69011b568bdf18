import { applyMiddleware, combineReducers, createStore } from 'redux';
import { of } from 'rxjs';
import { stateOf } from '@/common/testing/people';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { UserService } from '@/common/user/service';
import { saveOn } from '@/common/workflow/testing/saveOn';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { QlUsage } from '@/core/usage/qlUsage';
import * as actions from '@/feature/progress/fms/actions';
import { fmsRootEpic } from '@/feature/progress/fms/epics';
import { fmsReducer } from '@/feature/progress/fms/reducer';
import { fmsEntries } from '@/feature/progress/fms/selectors';
import { FmsService } from '@/feature/progress/fms/service';
import type { FmsRecord, FmsState } from '@/feature/progress/fms/types';
import { type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';
import { network } from '@/platform/network/network';

const record: FmsRecord = {
  id: 3,
  userID: 11,
  date: '2024-03-05',
  type: 'full',
  status: 'tracked',
  score: 2,
  exercises: [{ type: 'deepSquat', leftScore: 2, score: 2 }],
};

/** An empty calendar, as if the movement screening was opened by a link. */
const noRows = { calendar: { data: [] }, xolThingsTodo: { xolThingsTodoData: [] } } as object;

type Answer = { status?: number; data: unknown };
type Answers = Record<string, Answer | Promise<Answer>>;

const start = (answers: Answers = {}, front: { name?: string; id?: string } = {}) => {
  const sent = fakeServer(({ url }) => answers[url.split('/').at(-1) ?? ''] ?? { data: { ...record, code: 0 } });
  const requests = new RequestService('https://api.test');
  const services: any = {
    fmsService: new FmsService(requests),
    userService: new UserService(requests),
    calendarService: { getDay$: () => of({ items: [{ id: 9, type: CalendarItemType.Fms }] }) },
    InfoBlock: { showMovedBlock: jest.fn() },
    NavigationService: {
      selectors: {
        currentScreenName: () => front.name,
        currentScreenParams: () => ({ id: front.id }),
        isScreenInRoutes: () => () => false,
        mainTabsFocusedName: () => undefined,
        getSnapshot: () => ({ routes: [{ key: front.name }], index: 0 }),
      },
    },
    QlUsage,
    Units,
    User,
  };
  const seen: string[] = [];
  const log = (slice = null, { type }: Action) => {
    seen.push(type.replace('QLNavigation@', ''));
    return slice;
  };
  const state = stateOf('fullClient', noRows);
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ ...others, fms: fmsReducer, log }),
    { ...state, fms: undefined } as any,
    applyMiddleware(middleware),
  );
  middleware.run(fmsRootEpic);
  return {
    sent: () => sent.map(({ url, body }) => [url.split('/').at(-1), body]),
    state: () => (store.getState() as unknown as { fms: FmsState }).fms,
    send: async (action: Action) => {
      seen.length = 0;
      store.dispatch(action);
      await jest.advanceTimersByTimeAsync(100);
      return seen.slice(1);
    },
  };
};

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2024-03-05T18:20:07') });
  jest.spyOn(network, 'isConnected').mockReturnValue(true);
});

test.each([
  [
    { status: 404, data: { code: 404 } },
    { byId: {}, error: { 3: 'ENTRY_DELETED' } },
  ],
  [{ data: { code: 999 } }, { byId: { 3: record }, error: { 3: 'CONNECTION_ERROR' } }],
  [{ data: {} }, { byId: { 3: record }, error: { 3: 'CONNECTION_ERROR' } }],
  [
    { status: 504, data: {} },
    { byId: { 3: record }, error: {} },
  ],
])(
  'after the response %j only a deleted record is removed, and the next successful load clears the error',
  async (answer, left) => {
    const answers: Answers = {};
    const app = start(answers);
    await app.send(inPlace(actions.updateFms(3)));
    answers.get = answer;
    await app.send(inPlace(actions.updateFms(3)));
    expect(app.state()).toEqual({ ...left, inProgress: {}, isLoading: { 3: false } });
    delete answers.get;
    await app.send(inPlace(actions.updateFms(3)));
    expect(app.state().error).toEqual({});
  },
);

test.each([{ data: { code: 7 } }, { status: 406, data: {} }])(
  'the form stays open when a save ends with %j',
  async (set) => {
    const answers: Answers = { set };
    const app = start(answers, { name: 'FMSEdit', id: '3' });
    const save = () => saveOn('FMSEdit', () => app.send(actions.saveFMS({ ...record, seen: record })));
    const refused = await save();
    expect(refused).toContain('SHOW_INFO');
    expect(refused).not.toContain('NAVIGATE_BACK');

    delete answers.set;
    expect(await save()).toEqual(expect.arrayContaining(['NAVIGATE_BACK', 'FMS']));
  },
);

test('a comment that somebody else has changed meanwhile is overwritten only by the second save', async () => {
  const [seen, edited, latest] = ['Heels up', 'Hips low', 'Knee operated'].map((notes) => ({
    ...record,
    exercises: [{ ...record.exercises[0], notes }],
  }));
  const app = start({ get: { data: latest } });
  const save = async () => {
    const { length } = app.sent();
    await app.send(actions.saveFMS({ ...edited, seen }));
    return app
      .sent()
      .slice(length)
      .filter(([path]) => path === 'set');
  };
  expect(await save()).toEqual([]);
  expect(await save()).toMatchObject([['set', { exercises: edited.exercises }]]);
});

test('a move removes the movement screen that it replaces from the store', async () => {
  const answers: Answers = { get: { data: { ...record, id: 9 } } };
  const app = start(answers);
  await app.send(inPlace(actions.updateFms(9)));
  delete answers.get;
  await app.send(inPlace(actions.updateFms(3)));
  const item = { id: 3, type: CalendarItemType.Fms, date: '2024-03-05', newDate: '2024-03-04', showInfoBlock: false };
  const existingItem = { id: 9, type: CalendarItemType.Fms, status: 'tracked' } as CalendarItem;
  await app.send(actions.moveFMS(item, existingItem));
  expect(app.sent().filter(([path]) => path !== 'get')).toEqual([
    ['set', { id: 3, date: '2024-03-04' }],
    ['delete', { id: 9 }],
  ]);
  expect(Object.keys(app.state().byId)).toEqual(['3']);
});

test('while a movement screen is being moved, others can be used', async () => {
  const app = start({ set: new Promise(() => undefined) });
  const item = { id: 3, type: CalendarItemType.Fms, date: '2024-03-05', newDate: '2024-03-04', showInfoBlock: false };
  await app.send(inPlace(actions.updateFms(3)));
  await app.send(actions.moveFMS(item));
  const isBlocked = (id: string) => fmsEntries.inProgress({ fms: app.state() } as RootState, id);
  expect(['3', '9'].map(isBlocked)).toEqual([true, false]);
});

test('the type of a movement screen changes only after the client’s profile was saved', async () => {
  const answers: Answers = { setProfile: { data: { code: 7 } }, get: { data: { ...record, status: 'scheduled' } } };
  const app = start(answers);
  expect(await app.send(actions.updateFmsType(3, 'modified'))).toContain('SHOW_INFO');
  expect(app.sent()).toHaveLength(1);

  delete answers.setProfile;
  await app.send(actions.updateFmsType(3, 'modified'));
  expect(
    app
      .sent()
      .slice(2)
      .map(([path]) => path),
  ).toEqual(['get', 'set', 'get']);
});

test('a deletion closes the screen of the deleted record, but no other screen', async () => {
  const app = start({}, { name: 'FMS', id: '3' });
  expect(await app.send(actions.deleteFMS(4, {}))).not.toContain('NAVIGATE_BACK');
  expect(await app.send(actions.deleteFMS(3, {}))).toContain('NAVIGATE_BACK');
});
