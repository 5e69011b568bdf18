import { applyMiddleware, combineReducers, createStore } from 'redux';
import { BehaviorSubject, filter, take } from 'rxjs';
import * as Group from '@/common/group/selectors';
import { VISIBILITY } from '@/common/profile/calendarVisibility';
import { inSessionOf, type PersonKey, stateOf } from '@/common/testing/people';
import { dayChanged } from '@/common/today/actions';
import { unitsChanged } from '@/common/units/actions';
import * as User from '@/common/user/selectors';
import { fullRefreshApp } from '@/core/appState/actions';
import { afterRestart } from '@/core/persistence/testing/afterRestart';
import { reloadOpenScreens, showInfo } from '@/core/requests/actions';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { QlUsage } from '@/core/usage/qlUsage';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import { sessionReducer } from '@/feature/people/clients/reducer/session';
import { OPEN_MODE } from '@/feature/people/clients/types/session';
import { addBodyStats, moveBodyStats } from '@/feature/progress/bodyStats/actions';
import { bodyStatsRootEpic } from '@/feature/progress/bodyStats/epics';
import { bodyStatsReducer } from '@/feature/progress/bodyStats/reducer';
import { BodyStatsService } from '@/feature/progress/bodyStats/service';
import { appointmentsData, removeAppointment } from '@/feature/schedule/appointments/actions';
import { formatDateToLocal } from '@/feature/schedule/appointments/dates';
import { appointmentEpics } from '@/feature/schedule/appointments/epics/appointmentEpics';
import { appointmentsRootReducer } from '@/feature/schedule/appointments/reducer';
import { AppointmentsService } from '@/feature/schedule/appointments/service';
import * as calendar from '@/feature/schedule/calendar/actions';
import { Calendar } from '@/feature/schedule/calendar/calendar';
import { calendarEpics } from '@/feature/schedule/calendar/epics/calendarEpics';
import { moveItem } from '@/feature/schedule/calendar/epics/move';
import { calendarReducer, persist } from '@/feature/schedule/calendar/reducer';
import { CalendarService } from '@/feature/schedule/calendar/service';
import type { CalendarDay, CalendarItem, CalendarRange } from '@/feature/schedule/calendar/types';
import { setXolThingsTodo } from '@/feature/schedule/thingsToDo/actions';
import { xolThingsTodoReducer } from '@/feature/schedule/thingsToDo/reducer';
import { settingsSetupComplete } from '@/feature/signIn/loginSequence/actions';
import { userProgramsReducer } from '@/feature/training/programs/reducer';
import { ProgramService } from '@/feature/training/programs/service';
import { dailyWorkoutRootEpic } from '@/feature/training/workoutTracker/epics';
import { workoutReducer } from '@/feature/training/workoutTracker/reducer';
import { DailyWorkoutService } from '@/feature/training/workoutTracker/service';
import { network } from '@/platform/network/network';

const online = jest.spyOn(network, 'isConnected');

type Answer = { status?: number; data?: unknown };
type Answers = Record<string, (body: any) => Answer | Promise<Answer>>;

const itemOf = (type: string, id: number, more: object = {}) =>
  ({ id, type, status: 'scheduled', fromProgram: false, createdBy: { id: 5 }, detail: {}, ...more }) as CalendarItem;
const TODAY = '2024-03-05';
const TOMORROW = '2024-03-06';
const plan: CalendarDay[] = [
  { date: TODAY, items: [itemOf('workoutRegular', 15), itemOf('cardio', 15), itemOf('bodyStat', 3)] },
  { date: TOMORROW, items: [itemOf('workoutRegular', 16)] },
];

const start = (state: RootState, answers: Answers = {}) => {
  const pathOf = (url: string) => url.replace('https://api.test/', '');
  const known: Answers = {
    'bodystats/get': ({ id }) => ({ data: { id, date: TODAY } }),
    'calendar/getList': () => ({ data: { calendar: plan } }),
    'dailyWorkout/get': ({ ids: [id] }) => ({
      data: { dailyWorkouts: [{ ...itemOf('workoutRegular', id), date: TODAY }] },
    }),
    ...answers,
  };
  const sent = fakeServer(({ url, body }) => known[pathOf(url)]?.(body) ?? { data: { code: 0 } });
  const service = new RequestService('https://api.test');
  const place = new BehaviorSubject('Main/Calendar');
  const services: any = {
    appointmentsService: new AppointmentsService(service),
    bodyStatsService: new BodyStatsService(service),
    Calendar,
    calendarService: new CalendarService(service),
    dailyWorkoutService: new DailyWorkoutService(service),
    Group,
    InfoBlock: { showCanceledBlock: jest.fn(), showMovedBlock: jest.fn() },
    NavigationService: {
      selectors: {
        currentScreenKey: () => 'MainTabs',
        currentScreenName: () => 'MainTabs',
        currentScreenParams: () => ({}),
        getSnapshot: () => undefined,
        isScreenInRoutes: () => () => false,
        mainTabsFocusedName: () => undefined,
        placeInFront: () => place.value,
      },
      whenOpen$: (isSo: () => boolean) => place.pipe(filter(isSo), take(1)),
    },
    programService: new ProgramService(service),
    QlUsage,
    User,
  };
  const seen: Action[] = [];
  const own = {
    appointments: appointmentsRootReducer,
    bodyStats: bodyStatsReducer,
    calendar: calendarReducer,
    session: sessionReducer,
    userPrograms: userProgramsReducer,
    workout: workoutReducer,
    xolThingsTodo: xolThingsTodoReducer,
  };
  const others = Object.keys(state).map((key) => [key, (slice = null) => slice]);
  const log = (slice = null, action: Action) => {
    seen.push(action);
    return slice;
  };
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ ...Object.fromEntries(others), ...own, log }),
    state as any,
    applyMiddleware(middleware),
  );
  middleware.run(combineEpics(calendarEpics, moveItem, appointmentEpics, bodyStatsRootEpic, dailyWorkoutRootEpic));
  const getState = store.getState as unknown as () => RootState;
  return {
    services,
    openTab: (name: string) => place.next(`Main/${name}`),
    days: () =>
      Object.fromEntries(
        getState().calendar.data.map(({ date, items }) => [date, items.map((one) => `${one.type} ${one.id}`)]),
      ),
    calendar: () => getState().calendar,
    stored: (id: number) => getState().appointments.appointmentsReducer.data[id],
    // Leaves out requests that always come along: trainers load the appointment types with their calendar, and a workout is
    // read before it is changed.
    sent: () =>
      sent
        .splice(0)
        .map(({ url, body }) => [pathOf(url), body])
        .filter(([path]) => !['appointment/getTypeList', 'bodystats/get', 'dailyWorkout/get'].includes(path)),
    send: async (...actions: Action[]) => {
      seen.length = 0;
      for (const action of actions) store.dispatch(action);
      await jest.advanceTimersByTimeAsync(100);
      return seen.filter((action) => !actions.includes(action));
    },
  };
};
const types = (actions: Action[]) => actions.map(({ type }) => type);
const loaded = async (key: PersonKey, answers?: Answers) => {
  const app = start(stateOf(key), answers);
  await app.send(calendar.refreshCalendar());
  app.sent();
  return app;
};

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2024-03-05T18:20:07') });
  online.mockReturnValue(true);
});

describe('data from an opened item', () => {
  const workout = { id: '15', type: 'workout' } as const;
  const session = { id: 7, type: 'appointment' } as const;
  const utc = { startDate: `${TODAY} 15:00:00`, endDate: `${TODAY} 16:00:00` };
  const times = { startDate: formatDateToLocal(utc.startDate), endDate: formatDateToLocal(utc.endDate) };
  const answer = () => ({
    data: { calendar: [...plan, { date: '2024-03-07', items: [itemOf('appointmentV2', 7, { detail: utc })] }] },
  });
  const { calendarItemRead } = calendar;

  test.each([
    ['the same', calendarItemRead(workout, { date: TODAY, status: 'scheduled', numberOfComments: 0 }), false],
    ['the same time', calendarItemRead(session, times), false],
    ['another day', calendarItemRead(workout, { date: TOMORROW }), true],
    ['another status', calendarItemRead({ id: 3, type: 'bodyStat' }, { status: 'tracked' }), true],
    ['a comment', calendarItemRead({ id: 15, type: 'cardio' }, { numberOfComments: 1 }), true],
    ['another time', calendarItemRead(session, { ...times, startDate: `${TODAY} 04:00:00` }), true],
    ["another client's", calendarItemRead({ id: 99, type: 'cardio' }, null), false],
  ])('reloads the days only if they differ: %s', async (_, action, reloads) => {
    const app = await loaded('fullClient', { 'calendar/getList': answer });
    await app.send(action);
    expect(app.sent().map(([path]) => path)).toEqual(reloads ? ['calendar/getList'] : []);
  });

  test('removes a deleted item at once, also from the days that only the home has', async () => {
    const answers = [later<Answer>().promise, answer()];
    const app = await loaded('fullClient', { 'calendar/getList': () => answers.pop() ?? answer() });
    await app.send(calendarItemRead(workout, null));
    expect(app.days()[TODAY]).toEqual(['appointment 7', 'cardio 15', 'bodyStat 3']);

    await app.send(setXolThingsTodo([{ date: '2024-05-05', items: [itemOf('habit', 8)] }]));
    expect(types(await app.send(calendarItemRead({ id: 8, type: 'habit' }, null)))).toContain('REFRESH_CALENDAR');
  });
});

describe('loading', () => {
  test.each([
    ['a change without an answer', false, ['calendar/getList']],
    ['a return, which asks for the days by itself', true, []],
  ])('the requests after %s', async (_, isReturn, paths) => {
    const app = await loaded('fullClient');
    await app.send(reloadOpenScreens(isReturn));
    expect(app.sent().map(([path]) => path)).toEqual(paths);
  });

  test("a client's days replace the range, grow at both ends and stop at a year", async () => {
    const app = start(stateOf('fullClient'));
    expect(types(await app.send(settingsSetupComplete()))).toEqual([
      'CALENDAR_UPDATE_RANGE',
      'CALENDAR_GET_FITNESS_CALENDAR',
      'TOGGLE_LOADING_INDICATOR',
      'CALENDAR_DATA',
      'CALENDAR_UPDATED',
      'START_CALENDAR_SYNC',
      'TOGGLE_LOADING_INDICATOR',
    ]);
    expect(app.calendar()).toMatchObject({ startDate: '2024-02-26', endDate: '2024-03-17', forceReload: 2 });

    expect(types(await app.send(calendar.refreshUpCalendar()))).toContain('TOGGLE_LOADING_INDICATOR_UP');
    await app.send(calendar.refreshDownCalendar());
    await app.send(calendar.refreshCalendar());
    expect(app.calendar()).toMatchObject({ startDate: '2024-01-29', endDate: '2024-04-14', isLoadingDown: false });

    app.sent();
    const far = { startDate: '2023-04-13', endDate: '2024-04-14', indicatorPosition: 'Up' as const };
    expect(await app.send(calendar.calendarUpdateByRange(far))).toEqual([]);
    expect(app.sent()).toEqual([]);
  });

  test.each([
    [calendar.refreshUpCalendar, { startDate: '2024-01-29', endDate: '2024-03-17' }],
    [calendar.refreshDownCalendar, { startDate: '2024-02-26', endDate: '2024-04-14' }],
  ])('a change while more days are loading doesn’t remove them again', async (refresh, range) => {
    const slow = later<Answer>();
    const answer = { data: { calendar: plan } };
    const answers = [slow.promise, answer, answer];
    const app = start(stateOf('fullClient'), { 'calendar/getList': () => answers.pop()! });
    await app.send(calendar.refreshCalendar());
    await app.send(refresh(), calendar.refreshCalendar());
    slow.give(answer);
    await app.send();
    expect(app.calendar()).toMatchObject(range);
  });

  test('a late older response doesn’t restore deleted items, and days that only it has are loaded again', async () => {
    const [slow, wide] = [later<Answer>(), later<Answer>()];
    const [today, tomorrow] = plan;
    const now = { data: { calendar: [{ ...today, items: [] }, tomorrow] } };
    const answers = [now, wide.promise, now, slow.promise];
    const app = start(stateOf('fullClient'), { 'calendar/getList': () => answers.pop()! });
    await app.send(calendar.refreshCalendar(), calendar.refreshCalendar());
    slow.give({ data: { calendar: plan } });
    await app.send();
    expect(app.days()[TODAY]).toEqual([]);

    const range = { startDate: '2024-02-26', endDate: '2024-05-12' };
    const { startDate, endDate } = app.calendar();
    const load = (days: CalendarRange) => calendar.calendarUpdateByRange({ ...days, indicatorPosition: 'Center' });
    answers.splice(1, 0, now);
    await app.send(load(range), load({ startDate, endDate }));
    wide.give({ data: { calendar: plan } });
    await app.send();
    expect(app.calendar()).toMatchObject(range);
    expect(app.days()[TODAY]).toEqual([]);
  });

  test('stored appointments get the times of the loaded calendar, since they open without a connection', async () => {
    const utc = { startDate: `${TOMORROW} 15:00:00`, endDate: `${TOMORROW} 16:00:00` };
    const days = [{ date: TOMORROW, items: [itemOf('appointmentV2', 7, { detail: utc })] }];
    const app = start(stateOf('fullClient'), { 'calendar/getList': () => ({ data: { calendar: days } }) });
    const old = { startDate: `${TODAY} 10:00:00`, endDate: `${TODAY} 11:00:00` };
    const session = { id: 7, userID: 5, appointmentSource: 'quillmoor' as const, notes: 'Knee', ...old };
    await app.send(appointmentsData({ 7: session }), calendar.refreshCalendar());
    expect(app.stored(7)).toEqual({
      ...session,
      startDate: formatDateToLocal(utc.startDate),
      startDateUtc: utc.startDate,
      endDate: formatDateToLocal(utc.endDate),
    });
  });

  test('after a change of time zone without a connection each appointment is on its new local day', async () => {
    const app = await loaded('trainer', { 'appointment/getCalendar': () => ({ status: 504 }) });
    const detail = {
      startDate: `${TODAY} 10:00:00`,
      endDate: `${TODAY} 11:00:00`,
      startDateUtc: `${TOMORROW} 15:00:00`,
    };
    const days = [{ date: TODAY, items: [itemOf('cardio', 15), itemOf('appointment', 7, { detail })] }];
    const store = calendar.calendarData(days, '2024-02-26', '2024-03-17', 5);
    const local = { [TODAY]: ['cardio 15'], [TOMORROW]: ['appointment 7'] };
    await app.send(store, fullRefreshApp());
    expect(app.days()).toEqual(local);
    // The trainer's own days are kept while they work in a client's account.
    await app.send(store, saveSessionUser(11, OPEN_MODE.SWITCH_INTO, 11), fullRefreshApp(), saveSessionUser());
    expect(app.days()).toEqual(local);
  });

  test('days far from today aren’t stored, so that the next start loads only the near ones', async () => {
    const app = await loaded('fullClient');
    const far = [...plan, { date: '2023-06-01', items: [itemOf('cardio', 1)] }];
    await app.send(calendar.calendarData(far, '2023-04-17', '2024-04-14'));
    const restored = await afterRestart(persist, app.calendar());
    expect(restored).toMatchObject({ startDate: '2024-02-26', endDate: '2024-04-14', data: plan });
    const old = { data: plan.slice(0, 1), startDate: '2023-02-26', endDate: '2023-03-17' };
    expect(await afterRestart(persist, { ...app.calendar(), ...old })).toMatchObject(old);
  });

  test('after midnight a return no longer reloads the days that the user has scrolled far to', async () => {
    const app = await loaded('fullClient');
    await app.send(calendar.calendarData(plan, '2023-04-17', '2024-04-14'));
    jest.setSystemTime(new Date('2024-03-06T08:00:00'));
    await app.send(dayChanged(TOMORROW, TODAY), calendar.refreshCalendar());
    expect(app.sent()).toMatchObject([['calendar/getList', { startDate: '2024-02-26', endDate: '2024-04-14' }]]);
  });

  test('a short calendar that requests both ends at once grows at one after the other', async () => {
    const app = await loaded('fullClient');
    await app.send(calendar.refreshDownCalendar(), calendar.refreshUpCalendar());
    expect(app.calendar()).toMatchObject({ startDate: '2024-02-26', endDate: '2024-04-14' });
    await app.send(calendar.refreshUpCalendar());
    expect(app.calendar()).toMatchObject({ startDate: '2024-01-29', endDate: '2024-04-14' });
  });

  test('an app that stays open for weeks returns to today', async () => {
    const app = await loaded('fullClient');
    jest.setSystemTime(new Date('2024-05-07T08:00:00'));
    await app.send(calendar.refreshCalendar());
    expect(app.calendar()).toMatchObject({ startDate: '2024-04-29', endDate: '2024-05-19' });
  });

  test.each<[string, Answer]>([
    ['a failure', { status: 500 }],
    ['an empty answer', { data: '' }],
  ])('%s doesn’t change the days', async (_, answer) => {
    const answers = [answer, { data: { calendar: plan } }];
    const app = await loaded('fullClient', { 'calendar/getList': () => answers.pop()! });
    await app.send(calendar.refreshCalendar());
    expect(app.calendar()).toMatchObject({ isLoading: false, data: [{ date: TODAY }, { date: TOMORROW }] });
  });

  test.each<[string, () => Answer | Promise<Answer>]>([
    ['a server error', () => ({ status: 500 })],
    ['a lost response', () => Promise.reject(new Error('no response'))],
  ])('after %s the calendar is loaded again as soon as the user opens another tab, and only once', async (_, fail) => {
    const answers = [() => ({ data: { calendar: plan.slice(0, 1) } }), fail, () => ({ data: { calendar: plan } })];
    const app = await loaded('fullClient', { 'calendar/getList': () => answers.pop()!() });
    await app.send(calendar.refreshCalendar());
    expect(Object.keys(app.days())).toEqual([TODAY, TOMORROW]);
    app.openTab('More');
    await app.send();
    expect(Object.keys(app.days())).toEqual([TODAY]);
    app.sent();
    app.openTab('Calendar');
    await app.send();
    expect(app.sent()).toEqual([]);
  });

  test('a record that the app doesn’t know is left out, and the rest of its day stays', async () => {
    const items = [
      itemOf('moonPhase', 1),
      itemOf('appointmentV2', 2, { detail: null }),
      itemOf('appointmentV2', 3, { detail: { startDate: `${TODAY} 15:00:00`, endDate: `${TODAY} 16:00:00` } }),
      itemOf('habit', 4, { detail: null, status: null }),
    ];
    const app = await loaded('fullClient', {
      'calendar/getList': () => ({ data: { calendar: [{ date: TODAY, items }, { date: TOMORROW }] } }),
    });
    expect(app.days()).toEqual({ [TODAY]: ['appointment 3', 'habit 4'], [TOMORROW]: [] });
    expect(app.calendar().data[0].items).toMatchObject([{ detail: { attendents: [] } }, { status: 'scheduled' }]);
  });

  test('a trainer sees appointments to the end of the last day, and never those of another user', async () => {
    const appointment = {
      id: 7,
      userID: 5,
      startDate: '2024-03-06 01:30:00',
      endDate: '2024-03-06 02:30:00',
      appointmentSource: 'quillmoor',
    };
    const slow = later<Answer>();
    // 9 PM in the phone's time zone, on the last day and on the day after it.
    const late = { ...appointment, id: 8, startDate: '2024-03-18 01:00:00', endDate: '2024-03-18 02:00:00' };
    const tooLate = { ...late, id: 9, startDate: '2024-03-19 01:00:00', endDate: '2024-03-19 02:00:00' };
    const answers = [slow.promise, { data: { appointments: [appointment, late, tooLate] } }];
    const app = start(stateOf('trainer'), { 'appointment/getCalendar': () => answers.pop()! });
    await app.send(calendar.refreshCalendar());
    expect(app.sent()).toEqual([
      ['appointment/getCalendar', expect.objectContaining({ userID: 5, endDate: '2024-03-18 23:59:59' })],
    ]);
    expect(app.days()).toEqual({ [TODAY]: ['appointment 7'], '2024-03-17': ['appointment 8'] });

    // The response arrives after the trainer has opened a client's account.
    await app.send(calendar.refreshCalendar());
    await app.send(saveSessionUser(11, OPEN_MODE.SWITCH_INTO, 11));
    const client = app.days();
    expect(client).toHaveProperty(TODAY, ['workoutRegular 15', 'cardio 15', 'bodyStat 3']);
    slow.give({ data: { appointments: [appointment] } });
    expect(await app.send()).toEqual([]);
    expect(app.days()).toEqual(client);
  });

  test('a trainer without a connection sees their own days again after opening clients’ accounts', async () => {
    const appointment = { id: 7, userID: 5, startDate: '2024-03-06 01:30:00', endDate: '2024-03-06 02:30:00' };
    const answers: Answer[] = [{ data: { appointments: [appointment] } }];
    const app = start(stateOf('trainer'), {
      'appointment/getCalendar': () => answers.pop() ?? { status: 504 },
      'calendar/getList': () => ({ data: { calendar: plan } }),
    });
    await app.send(calendar.refreshCalendar());
    const own = app.days();
    expect(own).toEqual({ [TODAY]: ['appointment 7'] });
    await app.send(saveSessionUser(11, OPEN_MODE.SWITCH_INTO, 11));
    expect(app.days()).not.toEqual(own);
    // The trainer goes directly from one client's account to the next one's.
    await app.send(saveSessionUser(12, OPEN_MODE.SWITCH_INTO, 12));
    await app.send(saveSessionUser());
    expect(app.days()).toEqual(own);
  });

  test('an appointment that a trainer cancels or moves in a client’s account doesn’t return to the trainer’s own calendar', async () => {
    const [cancelled, moved, left] = [7, 8, 9].map((id) => {
      return { id, userID: 5, startDate: '2024-03-06 01:30:00', endDate: '2024-03-06 02:30:00' };
    });
    const answers: Answer[] = [{ data: { appointments: [cancelled, moved, left] } }];
    const app = start(stateOf('trainer'), {
      'appointment/get': ({ id }) => ({ data: { ...moved, id, attendents: [] } }),
      'appointment/getCalendar': () => answers.pop() ?? { status: 504 },
      'appointment/remove': ({ id }) => ({ data: { deletedIDs: [id] } }),
    });
    await app.send(calendar.refreshCalendar());
    await app.send(saveSessionUser(11, OPEN_MODE.SWITCH_INTO, 11));
    await app.send(removeAppointment({ id: 7, deleteAction: 'single', known: [] }));
    const keyOf = (id: number) => ({ id, type: 'appointment' as const });
    await app.send(calendar.showItemChange(keyOf(8), { startDate: `${TOMORROW} 10:00:00` }));
    // Only the client has left the class.
    await app.send(calendar.showItemChange(keyOf(9), null));
    await app.send(saveSessionUser());
    expect(app.days()).toEqual({ [TODAY]: ['appointment 9'], [TOMORROW]: ['appointment 8'] });
  });

  test('after a change of units, a client’s old distances aren’t shown again', async () => {
    const run = itemOf('cardio', 15, { status: 'tracked', detail: { exerciseID: 137, distance: 5 } });
    const answers: Answer[] = [{ data: { calendar: [{ date: TODAY, items: [run] }] } }];
    const app = start(stateOf('trainer'), { 'calendar/getList': () => answers.pop() ?? { status: 504 } });
    const open = saveSessionUser(11, OPEN_MODE.SWITCH_INTO, 11);
    await app.send(open);
    expect(app.days()).toEqual({ [TODAY]: ['cardio 15'] });
    await app.send(saveSessionUser(), unitsChanged(), open);
    expect(app.days()).toEqual({});
  });

  test('a client’s days that arrive after the session are dropped, and the trainer’s own are still loading', async () => {
    const [slow, own] = [later<Answer>(), later<Answer>()];
    const app = start(inSessionOf(stateOf('trainer'), 'fullClient'), {
      'calendar/getList': () => slow.promise,
      'appointment/getCalendar': () => own.promise,
    });
    await app.send(calendar.refreshCalendar(), calendar.refreshDownCalendar());
    await app.send(saveSessionUser());
    slow.give({ data: { calendar: plan } });
    await app.send();
    expect(app.days()).toEqual({});
    expect(app.calendar()).toMatchObject({ isLoading: true, isLoadingDown: false });
    own.give({ data: { appointments: [] } });
    await app.send();
    expect(app.calendar().isLoading).toBe(false);
  });

  test('a client who is opened again stays loading when the first request fails, until the second response', async () => {
    const lists = [later<Answer>(), later<Answer>()];
    const responses = lists.map(({ promise }) => promise);
    const app = start(stateOf('trainer'), {
      'calendar/getList': () => responses.shift()!,
      'appointment/getCalendar': () => ({ data: { appointments: [] } }),
    });
    const open = saveSessionUser(11, OPEN_MODE.SWITCH_INTO, 11);
    for (const next of [open, saveSessionUser(), open]) await app.send(next);
    lists[0].give({ status: 500 });
    await app.send();
    expect(app.calendar().isLoading).toBe(true);
    lists[1].give({ data: { calendar: plan } });
    await app.send();
    expect(app.calendar()).toMatchObject({ isLoading: false, data: [{ date: TODAY }, { date: TOMORROW }] });
  });

  test('the days of one user disappear even if the next user’s can’t be loaded', async () => {
    const app = start(inSessionOf(stateOf('trainer'), 'fullClient'), {
      'appointment/getCalendar': () => ({ status: 500 }),
    });
    await app.send(calendar.refreshCalendar());
    await app.send(saveSessionUser());
    expect(app.days()).toEqual({});
  });

  test('if the phases limit the visible days, the phases are loaded first', async () => {
    const state = stateOf('fullClient');
    const settings = { trainingPlanVisibleDay: VISIBILITY.currentPhase };
    state.userProfile[11] = { ...state.userProfile[11], settings };
    const phase = { id: 4, name: 'Build', startDate: '2024-03-01', endDate: TOMORROW, planType: 'regular' };
    const app = start(state, {
      'program/getUserProgramList': () => ({ data: { programs: [{ id: 1, durationType: 'phased' }] } }),
      'program/getUserProgramTrainingPlanList': () => ({ data: { plans: [phase] } }),
    });
    const actions = types(await app.send(calendar.refreshCalendar()));
    expect(actions.slice(1, 6)).toEqual([
      'USER_PROGRAMS_STORE_LIST',
      'USER_PROGRAMS_STORE_STATUS',
      'USER_TRAINING_PLANS_STORE_BY_USER_ID',
      'USER_TRAINING_PLANS_STORE_BY_USER_PROGRAM_ID',
      'CALENDAR_GET_FITNESS_CALENDAR',
    ]);
    expect(app.days()).toHaveProperty(TOMORROW, ['workoutRegular 16']);
    app.sent();
    await app.send(calendar.refreshUpCalendar());
    expect(app.sent()).toHaveLength(1);
  });

  test('without a response for the phases the planned workouts stay, and the calendar is loaded later', async () => {
    const state = stateOf('fullClient');
    const settings = { trainingPlanVisibleDay: VISIBILITY.currentPhase };
    state.userProfile[11] = { ...state.userProfile[11], settings };
    const programs = { data: { programs: [{ id: 1, userProgramID: 3, durationType: 'phased' }] } };
    const phases = { data: { plans: [{ id: 4, startDate: '2024-03-01', endDate: TOMORROW, planType: 'regular' }] } };
    const days = plan.map(({ date, items }) => ({ date, items: items.map((item) => ({ ...item, userProgramID: 3 })) }));
    const failure = { status: 500 };
    const answers = {
      programs: [programs, programs, failure, programs, programs],
      phases: [{ data: {} }, phases, failure, phases],
      days: [days, days.slice(0, 1), days, days],
    };
    const app = start(state, {
      'program/getUserProgramList': () => answers.programs.pop()!,
      'program/getUserProgramTrainingPlanList': () => answers.phases.pop()!,
      'calendar/getList': () => ({ data: { calendar: answers.days.pop() } }),
    });
    await app.send(calendar.refreshCalendar());
    await app.send(calendar.refreshCalendar());
    expect(answers.phases).toHaveLength(2);
    expect(app.days()).toHaveProperty(TOMORROW, ['workoutRegular 16']);

    await app.send(calendar.refreshCalendar());
    expect(answers.days).toHaveLength(2);
    app.openTab('More');
    await app.send();
    expect(Object.keys(app.days())).toEqual([TODAY]);

    // The trainer has deleted the phase.
    await app.send(calendar.refreshCalendar());
    expect(app.days()[TOMORROW]).toEqual([]);
  });

  test.each<[string, Answer | Promise<Answer>]>([
    ['the user has signed out meanwhile', later<Answer>().promise],
    ['the server refuses them', { status: 403 }],
  ])('programs that couldn’t be loaded because %s aren’t loaded again on the next screen', async (_, answer) => {
    const state = stateOf('fullClient');
    const settings = { trainingPlanVisibleDay: VISIBILITY.currentPhase };
    state.userProfile[11] = { ...state.userProfile[11], settings };
    const app = start(state, { 'program/getUserProgramList': () => answer });
    const { service } = app.services.programService;
    service.updateHeaders({ Authorization: 'Bearer 1' });
    await app.send(calendar.refreshCalendar());
    service.removeHeader('Authorization');
    app.sent();
    app.openTab('More');
    await app.send();
    expect(app.sent()).toEqual([]);
  });
});

describe('deleting', () => {
  const remove = (type: 'workoutRegular' | 'bodyStat', id: string, date = TODAY) =>
    calendar.removeCalendarItemWithDaily(id, type, date, 'ClientCalendar');
  const refusal = (actions: Action[]) => actions.find(({ type }) => type === 'SHOW_INFO')?.payload;

  test('removes only the item of that type, and dispatches its feature’s action', async () => {
    const app = await loaded('trainer');
    await app.send(calendar.calendarData(plan, '2024-02-26', '2024-03-17'));
    await app.send(calendar.removeCalendarItem('15', 'workoutRegular'));
    expect(app.days()[TODAY]).toEqual(['cardio 15', 'bodyStat 3']);

    const client = await loaded('fullClient');
    await client.send(remove('bodyStat', '3'));
    expect(client.sent()[0]).toEqual(['bodystats/delete', { userid: 11, date: TODAY, id: 3 }]);
  });

  test('keeps an item that the user may not delete, and reloads the days if it is gone', async () => {
    const app = await loaded('fullClient', {
      'calendar/getList': ({ startDate, endDate }) => ({ data: { calendar: startDate === endDate ? [] : plan } }),
    });
    expect(refusal(await app.send(remove('workoutRegular', '15'))).title).toBe(
      "Scheduled by your trainer. Can't delete.",
    );
    const [first] = await app.send(remove('workoutRegular', '99', '2024-08-01'));
    expect(first).toEqual(calendar.refreshCalendar());
    expect(app.days()[TODAY]).toHaveLength(3);
  });

  test('loads the day of an item outside the loaded days', async () => {
    const own = itemOf('workoutRegular', 70, { createdBy: { id: 11 } });
    const app = await loaded('fullClient', {
      'calendar/getList': ({ startDate, endDate }) => ({
        data: { calendar: startDate === endDate ? [{ date: startDate, items: [own] }] : plan },
      }),
    });
    await app.send(remove('workoutRegular', '70', '2024-08-01'));
    expect(app.sent()).toContainEqual(['dailyWorkout/delete', { ids: [70], userID: 11 }]);
  });

  test.each([
    ['Refund', true],
    ['Do not refund', false],
  ])('a paid session returns its credits as the trainer chooses: %s', async (text, restoreSessionCredits) => {
    const session = {
      id: 7,
      userID: 5,
      startDate: `${TODAY} 15:00:00`,
      endDate: `${TODAY} 16:00:00`,
      appointmentSource: 'quillmoor',
      appointmentType: { name: 'Training', isPaidSession: true },
      attendents: [{ userID: 11 }],
    };
    const app = await loaded('trainer', {
      'appointment/get': () => ({ data: session }),
      'appointment/getCalendar': () => ({ data: { appointments: [session] } }),
    });
    const actions = await app.send(calendar.removeCalendarItemWithDaily(7, 'appointment', TODAY, 'ClientCalendar'));
    const prompt = actions.find(({ type }) => type === 'SHOW_PROMT');
    prompt?.payload.buttons.find((button: { text: string }) => button.text === text).onPress();
    await app.send();
    const removal = { id: 7, deleteAction: 'single', restoreSessionCredits };
    expect(app.sent()).toContainEqual(['appointment/remove', removal]);
  });

  test.each(['the server refuses', 'there is no connection any more'])('restores an item when %s', async (reason) => {
    const app = await loaded('fullClient', {
      'bodystats/delete': () => ({ status: 406 }),
      'calendar/getList': () => ({ status: 500 }),
    });
    await app.send(calendar.calendarData(plan, '2024-02-26', '2024-03-17'));
    online.mockReturnValueOnce(true);
    if (reason !== 'the server refuses') online.mockReturnValue(false);
    const actions = await app.send(remove('bodyStat', '3'));
    expect(types(actions).slice(0, 2)).toEqual(['REMOVE_CALENDAR_ITEM', 'CALENDAR_DATA']);
    expect(app.days()[TODAY]).toEqual(['workoutRegular 15', 'cardio 15', 'bodyStat 3']);
  });

  test('doesn’t restore an item in another user’s days', async () => {
    const refused = later<Answer>();
    const appointment = { id: 7, userID: 5, startDate: '2024-03-06 01:30:00', endDate: '2024-03-06 02:30:00' };
    const answers: Answer[] = [{ data: { appointments: [appointment] } }];
    const app = await loaded('trainer', {
      'appointment/getCalendar': () => answers.pop() ?? { status: 504 },
      'bodystats/delete': () => refused.promise,
    });
    const own = app.days();
    await app.send(saveSessionUser(11, OPEN_MODE.SWITCH_INTO, 11));
    await app.send(remove('bodyStat', '3'));
    await app.send(saveSessionUser());
    refused.give({ status: 406 });
    await app.send();
    expect(app.days()).toEqual(own);
  });

  test('deletions and moves stay on screen until a response contains them, also after they were saved', async () => {
    const [older, deleted, moved] = [later<Answer>(), later<Answer>(), later<Answer>()];
    const days = { data: { calendar: plan } };
    const [today, tomorrow] = plan;
    const withoutStats = { data: { calendar: [{ date: TODAY, items: today.items.slice(0, 2) }, tomorrow] } };
    const lists = [days, older.promise, withoutStats, { status: 504 }];
    const app = await loaded('fullClient', {
      'calendar/getList': () => lists.shift() ?? { data: { calendar: [] } },
      'bodystats/delete': () => deleted.promise,
      'dailyWorkout/set': () => moved.promise,
    });
    await app.send(calendar.refreshCalendar());
    const move = { id: '15', type: 'workoutRegular', date: TODAY, newDate: TOMORROW, showInfoBlock: false } as const;
    await app.send(remove('bodyStat', '3'), calendar.moveItem(move));
    const shown = { [TODAY]: ['cardio 15'], [TOMORROW]: ['workoutRegular 16', 'workoutRegular 15'] };
    // The calendar is reloaded after the first change, while the second one is still being saved.
    deleted.give({ data: {} });
    await app.send();
    expect(app.days()).toEqual(shown);
    moved.give({ data: {} });
    older.give(days);
    await app.send();
    expect(app.days()).toEqual(shown);
    await app.send(calendar.refreshCalendar());
    expect(app.days()).toEqual({});
  });

  test('a cancelled series doesn’t reappear when an older response arrives', async () => {
    const session = { id: 7, userID: 5, startDate: `${TODAY} 15:00:00`, endDate: `${TODAY} 16:00:00` };
    const next = { ...session, id: 8, startDate: `${TOMORROW} 15:00:00`, endDate: `${TOMORROW} 16:00:00` };
    const days = { data: { appointments: [session, next] } };
    const older = later<Answer>();
    const lists = [days, older.promise];
    const app = await loaded('trainer', {
      'appointment/get': () => ({ data: session }),
      'appointment/getCalendar': () => lists.shift() ?? { status: 504 },
      'appointment/remove': () => ({ data: { deletedIDs: [7, 8] } }),
    });
    await app.send(calendar.refreshCalendar());
    await app.send(removeAppointment({ id: 7, deleteAction: 'all' }));
    older.give(days);
    await app.send();
    expect(app.days()).toEqual({ [TODAY]: [], [TOMORROW]: [] });
  });

  test('after a load during a deletion, the reminders are set without the item, and a refusal restores it', async () => {
    const refused = later<Answer>();
    const lists: Answer[] = [{ data: { calendar: plan } }, { data: { calendar: plan } }];
    const app = await loaded('fullClient', {
      'bodystats/delete': () => refused.promise,
      'calendar/getList': () => lists.pop() ?? { status: 504 },
    });
    await app.send(remove('bodyStat', '3'));
    const actions = types(await app.send(calendar.refreshCalendar()));
    expect(app.days()[TODAY]).toEqual(['workoutRegular 15', 'cardio 15']);
    // The reminders and the widgets read the days at this action.
    expect(actions.indexOf('CALENDAR_UPDATED')).toBeGreaterThan(actions.lastIndexOf('CALENDAR_DATA'));
    refused.give({ status: 406 });
    await app.send();
    expect(app.days()[TODAY]).toContain('bodyStat 3');
  });

  test('without a connection no item is removed', async () => {
    const app = await loaded('fullClient');
    online.mockReturnValue(false);
    expect(refusal(await app.send(remove('bodyStat', '3'))).message).toBe('Please check your internet connection');
    expect(app.days()[TODAY]).toHaveLength(3);
  });
});

test('adding to days that already have such an item shows a message', async () => {
  const stats = [itemOf('bodyStat', 8)];
  const app = await loaded('fullClient', {
    'calendar/getList': () => ({ data: { calendar: [TODAY, TOMORROW].map((date) => ({ date, items: stats })) } }),
  });
  const actions = await app.send(addBodyStats([TODAY, TOMORROW]));
  expect(actions).toContainEqual(showInfo('', 'Already scheduled for these days.'));
  expect(app.sent().map(([path]) => path)).toEqual(['calendar/getList']);
});

test('a sign-out while days are being added shows no message about them', async () => {
  const app = await loaded('fullClient', {
    'bodystats/add': () => {
      app.services.calendarService.service.removeHeader('Authorization');
      return {};
    },
  });
  const actions = await app.send(addBodyStats(['2024-03-10', '2024-03-11']));
  expect(app.sent().map(([path]) => path)).toContain('bodystats/add');
  expect(actions.filter(showInfo.match)).toEqual([]);
});

describe('moving', () => {
  const workout = { id: '15', type: 'workoutRegular', date: TODAY, newDate: TOMORROW, showInfoBlock: true } as const;
  const stats = { ...workout, id: '3', type: 'bodyStat' } as const;
  const withStats = [{ date: TOMORROW, items: [itemOf('bodyStat', 8)] }];
  const answerDay = (calendarOfDay: CalendarDay[]): Answers => ({
    'calendar/getList': ({ startDate, endDate }) => ({
      data: { calendar: startDate === endDate ? calendarOfDay : plan },
    }),
  });

  test('shows the item on its new day at once, and dispatches its feature’s action', async () => {
    const app = await loaded('fullClient');
    expect(types(await app.send(calendar.moveItem(workout))).slice(0, 4)).toEqual([
      'MOVE_CALENDAR_ITEM',
      'CALENDAR_DATA',
      'MOVE_DAILY_WORKOUT',
      'QL_USAGE_THROW_EVENT',
    ]);
    expect(app.sent()[0]).toEqual(['dailyWorkout/set', { dailyWorkouts: [{ id: 15, userID: 11, date: TOMORROW }] }]);
    expect(app.services.InfoBlock.showMovedBlock).toHaveBeenCalledTimes(1);
    expect(await app.send(calendar.moveItem({ ...workout, newDate: TODAY }))).toEqual([]);
  });

  test.each([
    ['the server refuses', true, 'This workout is locked'],
    ['there is no connection', false, 'Please check your internet connection'],
  ])('restores the item when %s', async (_, isConnected, message) => {
    const app = await loaded('fullClient', {
      ...answerDay([]),
      'dailyWorkout/set': () => ({ status: 406, data: { message: 'This workout is locked' } }),
    });
    const { forceReload } = app.calendar();
    online.mockReturnValue(isConnected);
    const actions = await app.send(calendar.moveItem(workout));
    expect(actions).toContainEqual(
      expect.objectContaining({ type: 'SHOW_INFO', payload: expect.objectContaining({ message }) }),
    );
    expect(types(actions).filter((type) => type === 'MOVE_CALENDAR_ITEM')).toHaveLength(2);
    expect(app.days()[TOMORROW]).toEqual(['workoutRegular 16']);
    expect(app.calendar().forceReload).toBeGreaterThan(forceReload);
  });

  test('an appointment stays on its new day if the calendar is loaded before the server has moved it', async () => {
    const session = { id: 7, userID: 5, startDate: `${TODAY} 15:00:00`, endDate: `${TODAY} 16:00:00` };
    const app = await loaded('trainer', {
      'appointment/get': () => later<Answer>().promise,
      'appointment/getCalendar': () => ({ data: { appointments: [{ ...session, appointmentSource: 'quillmoor' }] } }),
    });
    await app.send(calendar.moveItem({ ...workout, id: 7, type: 'appointment' }), calendar.refreshCalendar());
    expect(app.days()).toEqual({ [TODAY]: [], [TOMORROW]: ['appointment 7'] });
  });

  test('a workout is moved if only its id is known, not its type', async () => {
    const anyWorkout = { ...workout, type: 'workout' } as const;
    const app = await loaded('fullClient');
    await app.send(calendar.moveItem(anyWorkout));
    expect(app.sent()[0]).toEqual(['dailyWorkout/set', { dailyWorkouts: [{ id: 15, userID: 11, date: TOMORROW }] }]);
    await app.send(calendar.calendarMove(anyWorkout));
    expect(Object.values(app.days())).toEqual([
      ['cardio 15', 'bodyStat 3'],
      ['workoutRegular 16', 'workoutRegular 15'],
    ]);
  });

  test('adds a day without items in its place, and keeps an item that isn’t on the expected day', async () => {
    const app = await loaded('fullClient');
    await app.send(calendar.calendarMove({ ...workout, newDate: '2024-03-04' }));
    expect(Object.entries(app.days())[0]).toEqual(['2024-03-04', ['workoutRegular 15']]);
    expect(types(await app.send(calendar.calendarMove(workout)))).toEqual(['NO_OP']);
  });

  test('asks before an entry replaces another one', async () => {
    const app = await loaded('fullClient', answerDay(withStats));
    const [{ payload }] = await app.send(calendar.moveItem(stats));
    expect(payload).toMatchObject({
      title: 'Replace item?',
      message: 'Body stats already scheduled for 06 Mar 2024.',
      buttons: [{ text: 'Cancel', style: 'cancel' }, { text: 'Replace' }],
    });
    expect(app.days()[TODAY]).toHaveLength(3);

    const { forceReload } = app.calendar();
    payload.buttons[0].onPress();
    expect(app.calendar().forceReload).toBe(forceReload + 1);

    app.sent();
    payload.buttons[1].onPress();
    await app.send();
    const changes = app.sent().filter(([path]) => path.startsWith('bodystats'));
    expect(changes).toEqual([
      ['bodystats/set', { userid: 11, id: 3, date: TOMORROW }],
      ['bodystats/delete', { userid: 11, date: TOMORROW, id: 8 }],
    ]);
  });

  test("looks at the days of the client whose entry is open outside the client's account", async () => {
    const app = start(stateOf('trainer', { clientContext: { clientID: 11 } }), answerDay(withStats));
    await app.send(calendar.moveItem(stats));
    expect(app.sent()).toEqual([['calendar/getList', { userid: 11, startDate: TOMORROW, endDate: TOMORROW }]]);
  });

  test('warns that results would be deleted', async () => {
    const items = [itemOf('bodyStat', 8, { status: 'tracked' })];
    const app = await loaded('fullClient', answerDay([{ date: TOMORROW, items }]));
    const [{ payload }] = await app.send(calendar.moveItem(stats));
    expect(payload.message).toContain('What was entered there will be deleted.');
  });

  test('an entry that is already on its new day doesn’t ask to replace itself', async () => {
    const items = [itemOf('bodyStat', 3)];
    const moved = await loaded('fullClient', answerDay([{ date: TOMORROW, items }]));
    expect(types(await moved.send(calendar.moveItem(stats)))).toContain('MOVE_BODY_STATS');

    const both = await loaded('fullClient', answerDay([{ date: TOMORROW, items: [...items, itemOf('bodyStat', 8)] }]));
    const [{ payload }] = await both.send(calendar.moveItem(stats));
    both.sent();
    payload.buttons[1].onPress();
    await both.send();
    const deleted = both.sent().filter(([path]) => path === 'bodystats/delete');
    expect(deleted).toEqual([['bodystats/delete', { userid: 11, date: TOMORROW, id: 8 }]]);
  });

  test.each<[string, Answers, number[], boolean, string | undefined]>([
    ['is refused', { 'bodystats/set': () => ({ status: 406 }) }, [8], false, 'Unable to save body stats'],
    [
      'is done, and the other entry stays',
      { 'bodystats/delete': () => ({ status: 406 }) },
      [3, 8],
      true,
      'Unable to delete',
    ],
  ])('when a move that replaces another entry %s', async (_, answers, left, isDeleted, message) => {
    const day = { date: TOMORROW, items: left.map((id) => itemOf('bodyStat', id)) };
    const app = await loaded('fullClient', { ...answerDay([day]), ...answers });
    const actions = await app.send(moveBodyStats(stats, itemOf('bodyStat', 8)));
    expect(app.sent().some(([path]) => path === 'bodystats/delete')).toBe(isDeleted);
    expect(actions.find(({ type }) => type === 'SHOW_INFO')?.payload.message).toBe(message);
  });

  test('doesn’t ask on a free day, and moves nothing if the day can’t be loaded', async () => {
    const free = await loaded('fullClient', answerDay([]));
    expect(types(await free.send(calendar.moveItem(stats)))).toContain('MOVE_BODY_STATS');

    let status = 200;
    const app = await loaded('fullClient', { 'calendar/getList': () => ({ status, data: { calendar: plan } }) });
    status = 500;
    expect(types(await app.send(calendar.moveItem(stats)))).toEqual(['CALENDAR_FORCE_UPDATE', 'SHOW_PROMT']);
  });

  test('an item that can’t leave its day returns there', async () => {
    const app = await loaded('fullClient');
    const habit = { ...workout, type: 'habit' } as const;
    expect(types(await app.send(calendar.moveItem(habit)))).toEqual(['NO_OP', 'CALENDAR_FORCE_UPDATE']);
  });

  test('an appointment keeps its time and its length', async () => {
    const appointment = {
      id: 7,
      userID: 5,
      startDate: '2024-03-05 20:30:00',
      endDate: '2024-03-05 21:15:00',
      appointmentSource: 'quillmoor',
    };
    const app = await loaded('trainer', {
      'appointment/get': () => ({ data: appointment }),
      'appointment/getCalendar': () => ({ data: { appointments: [appointment] } }),
    });
    // The clocks change between the two days.
    await app.send(calendar.moveItem({ ...workout, id: 7, type: 'appointment', newDate: '2024-04-09' }));
    expect(app.sent()).toContainEqual([
      'appointment/update',
      expect.objectContaining({ id: 7, startDate: '2024-04-09 21:30:00', endDate: '2024-04-09 22:15:00' }),
    ]);
  });
});
