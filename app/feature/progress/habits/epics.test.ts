import { applyMiddleware, combineReducers, createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { saveOn } from '@/common/workflow/testing/saveOn';
import { inPlace, isInPlace } from '@/core/requests/inPlace';
import { findRecent } from '@/core/requests/recent';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { QlUsage } from '@/core/usage/qlUsage';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { sessionReducer } from '@/feature/people/clients/reducer/session';
import * as habits from '@/feature/progress/habits/actions';
import { habitsEpic } from '@/feature/progress/habits/epics';
import { format } from '@/feature/progress/habits/habitRequest';
import { habitKey } from '@/feature/progress/habits/months';
import { habitReducer, persist } from '@/feature/progress/habits/reducer';
import { HabitsService } from '@/feature/progress/habits/service';
import type { HabitState } from '@/feature/progress/habits/types';
import { network } from '@/platform/network/network';

type Answer = { status?: number; data?: unknown };
type Answers = Record<string, (body: any) => Answer | Promise<Answer>>;

const habit = { id: 7, userID: 11, type: 'journal', name: 'Journal', startDate: '2024-03-01', endDate: '2024-03-21' };
const day = { id: 3, userID: 11, type: 'journal', name: 'Journal', date: '2024-03-05', habit };
const journal = format({ userID: 11, type: 'journal' });

type Person = Parameters<typeof stateOf>[0];

const start = (
  answers: Answers = {},
  front: { name?: string; id?: string } = {},
  who: Person = 'fullClient',
  slices: Partial<RootState> = {},
) => {
  const pathOf = (url: string) => url.split('/').at(-1) ?? '';
  const sent = fakeServer(({ url, body }) => answers[pathOf(url)]?.(body) ?? { data: {} });
  const services: any = {
    habitsService: new HabitsService(new RequestService('https://api.test')),
    InfoBlock: { showAddedBlock: jest.fn(), showDeletedBlock: jest.fn() },
    NavigationService: {
      selectors: {
        currentScreenName: () => front.name,
        currentScreenKey: () => front.name,
        currentScreenParams: () => ({ id: front.id }),
        screenParams: () => () => ({ id: front.id }),
        getSnapshot: () => ({ routes: [{ key: 'QuillmoorHabit' }, { key: front.name }], index: 1 }),
      },
    },
    QlUsage,
    User,
  };
  const seen: Action[] = [];
  const log = (slice = null, action: Action) => {
    seen.push(action);
    return slice;
  };
  const { habit: _own, ...state } = stateOf(who, slices);
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ ...others, habit: habitReducer, session: sessionReducer, log }),
    state as any,
    applyMiddleware(middleware),
  );
  middleware.run(habitsEpic);
  return {
    front,
    added: services.InfoBlock.showAddedBlock,
    sent: () => sent.splice(0).map(({ url, body }) => [pathOf(url), body]),
    state: () => (store.getState() as unknown as { habit: HabitState }).habit,
    send: async (action: Action, milliseconds = 100) => {
      seen.length = 0;
      store.dispatch(action);
      await jest.advanceTimersByTimeAsync(milliseconds);
      return seen.slice(1);
    },
  };
};
const types = (actions: Action[]) => actions.map(({ type }) => type.replace('QLNavigation@', ''));

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2024-03-05T18:20:07') });
  jest.spyOn(network, 'isConnected').mockReturnValue(true);
});

test('a save closes only the habit’s form, confirms a new habit, and shows the reason of a refusal', async () => {
  const answers: Answers = { get: () => ({ data: { ...journal, ...habit, duration: 5 } }) };
  const app = start(answers, { name: 'QuillmoorHabit' });
  const save = (...habit: Parameters<typeof habits.saveQuillmoorHabit>) =>
    saveOn('QuillmoorHabit', () => app.send(habits.saveQuillmoorHabit(...habit)));
  expect(types(await save(null, journal))).toContain('BACK_TO');
  expect(app.sent()[0]).toEqual(['add', expect.objectContaining({ type: 'journal', name: 'Journal' })]);

  app.front.name = 'Calendar';
  const changed = { ...journal, startDate: '2024-03-04', seen: journal };
  expect(types(await save(7, changed))).toContain('CLOSE_SCREEN');
  const { durationType, repeatDetail } = journal;
  // Somebody else has made the habit longer meanwhile, so `duration` is 5.
  const merged = { id: 7, startDate: '2024-03-04', durationType, duration: 5, repeatDetail, habitsDetail: {} };
  expect(app.sent()[1]).toEqual(['set', merged]);
  expect(app.added).toHaveBeenCalledTimes(1);

  const titles: string[] = [];
  for (const code of [2200, 500]) {
    answers.set = () => ({ status: 406, data: { code } });
    const [dialog] = await app.send(habits.saveQuillmoorHabit(7, journal));
    titles.push(dialog.payload.title);
  }
  expect(titles).toEqual(['Habit already scheduled', 'Unable to add']);
});

test('a return to the current habits shows no loading indicator', async () => {
  const answers: Answers = { getList: () => ({ data: { habits: [habit], total: 1 } }) };
  const app = start(answers);
  await app.send(habits.getCurrentHabitsGoals());
  answers.getList = () => later<Answer>().promise;
  const asked = await app.send(inPlace(habits.getCurrentHabitsGoals()));
  expect(asked.every(isInPlace)).toBe(true);
  expect(app.state().plans.current).toMatchObject({ habits: [{ id: 7 }], inProgress: false });
});

test('the usage event of a saved habit contains a name only for custom habits', async () => {
  const app = start({ get: () => ({ data: habit }) });
  const custom = format({ userID: 11, type: 'customHabit', name: 'Sit up' });
  const events: unknown[] = [];
  for (const save of [habits.saveCustomHabit(null, custom, 11), habits.saveQuillmoorHabit(7, journal)]) {
    const seen = await app.send(save);
    events.push(seen.find(({ type }) => type === qlUsageThrowEvent.type)?.payload);
  }
  expect(events).toStrictEqual([
    qlUsageThrowEvent(QlUsage.EVENT_ACTION.HABIT_ADD, { type: 'customHabit', customText: 'Sit up' }).payload,
    qlUsageThrowEvent(QlUsage.EVENT_ACTION.HABIT_EDIT, { type: 'journal' }).payload,
  ]);
});

test('a list loads page by page, and a late response isn’t shown for another client', async () => {
  const slow = later<Answer>();
  const page = (start: number, count: number) =>
    Array.from({ length: count }, (_, index) => ({ ...habit, id: start + index }));
  const app = start({ getList: ({ start: from }) => ({ data: { habits: page(from, from ? 5 : 20), total: 25 } }) });
  const more = habits.appendHabitsListByStatus('past');
  expect(await app.send(more)).toEqual([]);
  await app.send(habits.getHabitsListByStatus('past'));
  await app.send(more);
  expect(app.state().plans.past).toMatchObject({ total: 25, inLoadingMore: false });
  expect(new Set(app.state().plans.past.habits.map(({ id }) => id)).size).toBe(25);
  expect(await app.send(more)).toEqual([]);

  const first = { data: { habits: [habit], total: 1 } };
  const late = start({ getList: ({ status }) => (status === 'past' ? first : slow.promise) });
  await late.send(habits.getHabitsListByStatus('past'));
  await late.send(habits.getHabitsListByStatus('current'));
  await late.send(saveSessionUser(12));
  slow.give(first);
  await late.send({ type: 'later' });
  const empty = { habits: [], total: null, inProgress: false, inLoadingMore: false };
  expect(late.state().plans).toEqual({ upcoming: empty, current: empty, past: empty });
});

test('an opened day stays after a failed load, and is removed if the server has deleted it', async () => {
  const answers: Answers = { getDailyItem: () => ({ data: day }) };
  const app = start(answers);
  const read = () => app.send(habits.openPreviewHabit('3', day.date));
  await read();
  answers.getDailyItem = () => ({ status: 500 });
  const seen = types(await read());
  expect(seen).not.toContain('SHOW_INFO');
  expect(app.state()).toMatchObject({ data: { 3: day }, error: {}, previewHabit: { inProgress: false } });
  answers.getDailyItem = () => ({ status: 404, data: { code: 404 } });
  await read();
  expect(app.state()).toMatchObject({ data: {}, error: { 3: 'ENTRY_DELETED' } });
  expect(app.state().data[3]).toBeUndefined();
});

test('after a save the outdated list shows that it is loading, and gives way to the error when that fails', async () => {
  const answers: Answers = { get: () => ({ data: habit }), getList: () => ({ data: { habits: [habit], total: 1 } }) };
  const app = start(answers);
  await app.send(habits.getCurrentHabitsGoals());
  const list = later<Answer>();
  answers.getList = () => list.promise;
  await app.send(habits.saveQuillmoorHabit(7, journal));
  expect(app.state().plans.current).toMatchObject({ habits: [{ id: 7 }], inProgress: true });
  list.give({ status: 500 });
  const failed = await app.send(inPlace(habits.updateHabitPlans()));
  // A message would look as if the save had failed.
  expect(types(failed)).not.toContain('SHOW_INFO');
  expect(app.state().plans.current).toMatchObject({ habits: [], total: null, inProgress: false });

  answers.getList = () => ({ data: { habits: [habit], total: 1 } });
  await app.send(habits.getCurrentHabitsGoals());
  answers.getList = () => ({ status: 500 });
  expect(types(await app.send(habits.getCurrentHabitsGoals()))).toContain('SHOW_INFO');
  expect(app.state().plans.current).toMatchObject({ habits: [{ id: 7 }], inProgress: false });
});

test.each([habits.completeHabit('3'), habits.reverToScheduledHabit('3')])(
  '$type says at once that there is no connection, and otherwise that the day wasn’t saved',
  async (change) => {
    const app = start({ setDailyItem: () => ({ status: 406 }) });
    const getMessages = async () =>
      (await app.send(change)).filter(({ type }) => type === 'SHOW_INFO').map(({ payload }) => payload);
    expect(await getMessages()).toMatchObject([{ title: 'Unable to save' }]);
    app.sent();
    jest.mocked(network.isConnected).mockReturnValue(false);
    expect(await getMessages()).toMatchObject([{ message: 'Please check your internet connection' }]);
    expect(app.sent()).toEqual([]);
    expect(app.state().previewHabit.inProgress).toBe(false);
  },
);

test('a deleted habit leaves the list at once, also if the reload fails', async () => {
  const answers: Answers = {
    get: () => ({ data: habit }),
    getList: () => ({ data: { habits: [habit, { ...habit, id: 8 }], total: 2 } }),
  };
  const app = start(answers);
  await app.send(habits.getCurrentHabitsGoals());
  answers.getList = () => ({ status: 500 });
  expect(types(await app.send(habits.deleteHabit(7)))).not.toContain('SHOW_INFO');
  expect(app.state().plans.current).toMatchObject({ habits: [{ id: 8 }], total: 1 });
});

test('without a connection, a day that was never opened is built from the calendar and the list of habits', async () => {
  const row = { id: 30, type: 'habit', title: habit.name, status: 'tracked', detail: { type: habit.type } };
  const answers: Answers = { getList: () => ({ data: { habits: [habit], total: 1 } }) };
  const app = start(answers, {}, 'fullClient', {
    calendar: { data: [{ date: '2024-03-05', items: [row] }] },
    xolThingsTodo: { xolThingsTodoData: [] },
  } as any);
  await app.send(habits.getCurrentHabitsGoals());
  answers.getDailyItem = () => ({ status: 500 });
  await app.send(habits.getDailyItemHabitByID(11, 30));
  expect(app.state().data[30]).toMatchObject({ id: 30, date: '2024-03-05', status: 'tracked', habit: { id: 7 } });
  await app.send(habits.getDailyItemHabitByID(11, 31));
  expect(app.state().data[31]).toBeUndefined();
});

test('a deleted day is removed from the store, no matter who has deleted it', async () => {
  const gone = { status: 404, data: { code: 404 } };
  const answers: Answers = {
    getDailyItem: ({ dailyItemID }) => ({ data: { ...day, id: dailyItemID } }),
    get: () => ({ data: habit }),
  };
  const app = start(answers, { name: 'PreviewHabit', id: '3' });
  const endings: [Action, Answer][] = [
    [habits.deleteDailyHabitItem('3', { status: 'scheduled' }), { data: {} }],
    [habits.deleteHabit(habit.id), { data: {} }],
    [habits.completeHabit('3'), gone],
    [habits.reverToScheduledHabit('3'), gone],
    // The server has given the day another id.
    [habits.completeHabit('3'), { data: { id: 90, currentStreak: 2 } }],
  ];
  for (const [ending, answer] of endings) {
    await app.send(habits.openPreviewHabit('3', day.date));
    expect(app.state().data[3]).toMatchObject(day);
    for (const path of ['deleteDailyItem', 'delete', 'setDailyItem']) answers[path] = () => answer;
    const message = (await app.send(ending)).find(({ type }) => type === 'SHOW_INFO')?.payload.message;
    expect(Object.keys(app.state().data)).not.toContain('3');
    expect(message).toBe(answer === gone ? 'It has been deleted in the meantime.' : undefined);
  }
});

test('an open day of a program gets the new id that the server has given it', async () => {
  const app = start(
    {
      getDailyItem: ({ dailyItemID }) => ({ data: { ...day, id: dailyItemID } }),
      setDailyItem: () => ({ data: { id: 90, currentStreak: 2 } }),
    },
    { name: 'PreviewHabit', id: '3' },
  );
  await app.send(habits.openPreviewHabit('3', day.date));
  const seen = await app.send(habits.completeHabit('3'));
  expect(seen.find(({ type }) => type.includes('SET_PARAMS'))?.payload.params.id).toBe('90');
  expect(app.sent().map(([path, { dailyItemID }]) => [path, dailyItemID])).toEqual([
    ['getDailyItem', 3],
    ['setDailyItem', 3],
    ['getDailyItem', 90],
  ]);
  expect(app.state().data[90]?.id).toBe(90);
});

test('the summary of a streak isn’t shown if another client was selected meanwhile', async () => {
  const slow = later<Answer>();
  const app = start({ setDailyItem: () => slow.promise }, {}, 'trainer');
  await app.send(habits.completeHabit('3'));
  await app.send(saveSessionUser(12));
  slow.give({ data: { id: 3, currentStreak: 2 } });
  const seen = types(await app.send({ type: 'later' }));
  expect(seen).toContain('REFRESH_CALENDAR');
  expect(seen).not.toContain('SHOW_SUMMARY_HABIT');
});

describe('the progress of a habit', () => {
  const month = (startDate: string, endDate: string, name = 'Journal') =>
    habits.getHabitCalendarByStartDate({
      userID: 11,
      type: 'journal',
      name,
      startDate,
      endDate,
      includeItemsFromProgram: true,
    });
  const march = month('2024-03-01', '2024-03-31');
  const february = month('2024-02-01', '2024-02-29');
  const january = month('2024-01-01', '2024-01-31');
  const asked = (app: ReturnType<typeof start>) => app.sent().map(([, { startDate }]) => startDate);

  test('loads only the months at which the user stops paging, each once', async () => {
    const slow = later<Answer>();
    const app = start({
      getDailyItemList: ({ startDate }) =>
        startDate === '2024-03-01' ? slow.promise : { data: { habitsDailyItems: [] } },
    });
    await app.send(february, 100);
    await app.send(march, 600);
    await app.send(february, 600);
    await app.send(january, 600);
    expect(asked(app)).toEqual(['2024-03-01']);
    slow.give({ data: { habitsDailyItems: [day] } });
    await app.send(january, 600);
    expect(asked(app)).toEqual(['2024-01-01']);
    await app.send(march, 600);
    expect(asked(app)).toEqual([]);
    expect(Object.keys(app.state().calendar.recent[0].item)).toEqual(['2024-03', '2024-01']);
  });

  test('never shows the days of the habit that was open before', async () => {
    const slow = later<Answer>();
    const app = start({
      getDailyItemList: ({ name }) => (name === 'Journal' ? slow.promise : { data: { habitsDailyItems: [] } }),
    });
    await app.send(march, 600);
    await app.send(habits.resetHabitCalendar());
    await app.send(month('2024-03-01', '2024-03-31', 'Walk'), 600);
    slow.give({ data: { habitsDailyItems: [day] } });
    await app.send({ type: 'later' });
    expect(app.state().calendar).toMatchObject({
      recent: [{ key: '11/journal/Walk', item: { '2024-03': [] } }],
      inProgressByDate: { '2024-03': false },
    });
  });

  test('is stored for use without a connection, and reloaded at each opening', async () => {
    let isDown = false;
    const app = start({
      getDailyItemList: () => (isDown ? { status: 500 } : { data: { habitsDailyItems: [day] } }),
    });
    await app.send(march, 600);
    isDown = true;
    await app.send(habits.resetHabitCalendar());
    await app.send(march, 600);
    expect(asked(app).slice(0, 2)).toEqual(['2024-03-01', '2024-03-01']);
    const stored = persist.transforms
      ?.find(({ branches }) => branches.includes('calendar'))
      ?.onPersist(app.state().calendar, 'calendar', app.state());
    expect(stored).toEqual({
      recent: [{ key: '11/journal/Journal', item: { '2024-03': [{ date: day.date, mark: 'scheduled' }] } }],
      inProgressByDate: {},
    });
  });
});

test('the progress calendar marks a completed day at once, whether it was opened from the day or from its habit', async () => {
  const custom = { ...day, type: 'customHabit', habit: { ...habit, type: 'customHabit', customTypeID: 4 } } as any;
  const app = start({ setDailyItem: () => ({ data: { id: 3 } }), getDailyItem: () => ({ status: 503 }) });
  const keys = [habitKey(custom), habitKey(custom.habit)];
  for (const key of keys) {
    await app.send(habits.habitCalendarUpdate(key, { '2024-03': [{ date: day.date, mark: 'scheduled' }] }));
  }
  await app.send(habits.storeHabitByID(3, { ...custom, status: 'scheduled' }));
  await app.send(habits.completeHabit(3));
  const marks = keys.map((key) => findRecent(app.state().calendar.recent, key)?.['2024-03'][0].mark);
  expect(marks).toEqual(['tracked', 'tracked']);
});

test('a completed day stays completed if an older response arrives afterwards', async () => {
  const older = later<Answer>();
  const responses = [{ data: day }, older.promise, { status: 503 }];
  const app = start({
    getDailyItem: () => responses.shift() ?? { data: day },
    setDailyItem: () => ({ data: { id: 3 } }),
  });
  await app.send(habits.getDailyItemHabitByID(11, 3));
  await app.send(inPlace(habits.getDailyItemHabitByID(11, 3)));
  await app.send(habits.completeHabit(3));
  older.give({ data: day });
  await app.send({ type: 'wait' });
  expect(app.state().data[3]?.status).toBe('tracked');
});
