import { applyMiddleware, combineReducers, createStore } from 'redux';
import { inSessionOf, stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import type { UserSettings } from '@/common/user/types';
import { calendarUpdated } from '@/core/appEvents/actions';
import { AppToBackground, resumeApp, shortResumeApp } from '@/core/appState/actions';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { appt, removeAppt } from '@/feature/schedule/appointments/actions';
import type { Appointment } from '@/feature/schedule/appointments/types';
import type { CalendarDay, CalendarItem } from '@/feature/schedule/calendar/types';
import { removeAll } from '@/feature/schedule/reminders/actions';
import { reminderEpics } from '@/feature/schedule/reminders/epics';
import { reminderReducer } from '@/feature/schedule/reminders/reducer';
import { Reminder } from '@/feature/schedule/reminders/reminder';
import { notifications } from '@/platform/notifications/notifications';
import { system } from '@/platform/system/system';

jest.mock('@/platform/notifications/notifications', () =>
  jest.requireActual('@/platform/notifications/notifications.web'),
);

const itemOf = (type: string, title = '', more: object = {}) =>
  ({ id: 15, type, title, status: 'scheduled', detail: {}, ...more }) as CalendarItem;
const legDay = itemOf('workoutRegular', 'Leg day');
const appointmentAt = (id: number, startDate: string) =>
  itemOf('appointment', 'Training', { id, detail: { startDate } });

const TODAY = '2024-03-05';
const TOMORROW = '2024-03-06';
const EIGHT = 8 * 60;

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2024-03-05T09:15:00') });
});
afterEach(async () => {
  for (const { id } of await notifications.getScheduled()) await notifications.cancel(id);
});

const settle = () => jest.advanceTimersByTimeAsync(0);
const scheduled = async () => {
  await settle();
  return (await notifications.getScheduled()).map(({ id }) => id);
};

test("a day's reminder lists the scheduled items in order", () => {
  const stats = itemOf('bodyStat');
  const photos = itemOf('reminderPhoto');
  const done = itemOf('cardio', 'Running', { status: 'tracked' });
  expect(Reminder.createReminderMessage([legDay, done])).toEqual({
    body: 'Remember to do 1 thing today:\n* Complete Leg day',
    limit: 48,
    haveScheduledItem: true,
  });
  expect(Reminder.createReminderMessage([stats, legDay, photos]).body).toBe(
    'Remember to do 3 things today:\n* Track your body stats\n* Complete Leg day\n* Take your progress photos',
  );
  expect(Reminder.createReminderMessage([done])).toEqual({ body: '', limit: 0, haveScheduledItem: false });
});

const plan: CalendarDay[] = [
  { date: '2024-03-04', items: [legDay, appointmentAt(1, '2024-03-04 10:00:00')] },
  { date: TODAY, items: [legDay, appointmentAt(2, '2024-03-05 09:30:00'), appointmentAt(3, '2024-03-05 10:00:00')] },
  { date: TOMORROW, items: [itemOf('habit', 'Keep hydrated', { status: 'tracked' })] },
  // The clocks change on this day, so its first hour doesn't exist.
  { date: '2024-09-08', items: [appointmentAt(4, '2024-09-08 08:00:00'), legDay] },
];

test.each([
  [
    'both',
    EIGHT,
    30,
    ['03-05 09:30 appointment.open 3', '09-08 08:00 calendar.open', '09-08 07:30 appointment.open 4'],
  ],
  ['only the daily reminder', 10 * 60, -1, ['03-05 10:00 calendar.open', '09-08 10:00 calendar.open']],
  ['only appointments', 0, 60, ['09-08 07:00 appointment.open 4']],
  ['nothing', undefined, 0, []],
])('creates reminders only for the future: %s', (_, reminderTime, appointmentReminder, expected) => {
  const reminders = Reminder.initReminder(plan, [], reminderTime, appointmentReminder);
  const time = (date: number) => new Date(date).toLocaleString('sv').slice(5, 16);
  expect(reminders.map(({ date, action, eventID = '' }) => `${time(date)} ${action} ${eventID}`.trim())).toEqual(
    expected,
  );
});

test('at most one hundred reminders are set', async () => {
  const busy = Array.from({ length: 130 }, (_, index) => appointmentAt(index, `${TOMORROW} 10:00:00`));
  const days = [
    { date: TODAY, items: [legDay] },
    { date: TOMORROW, items: busy },
  ];
  jest.replaceProperty(system, 'isIOS', false);
  const reminders = Reminder.initReminder(days, [], 10 * 60, 30);
  expect([reminders.length, reminders[0].action, reminders[99].eventID]).toEqual([100, 'calendar.open', 98]);
  expect(await scheduled()).toHaveLength(100);

  // With too many reminders, an iPhone would drop the alarm at the end of a rest.
  jest.replaceProperty(system, 'isIOS', true);
  Reminder.initReminder(days, reminders, 10 * 60, 30);
  expect((await scheduled()).length).toBeLessThan(64);
});

describe('reminders on the phone', () => {
  const start = (settings: UserSettings) => {
    const trainer = stateOf('trainer', { reminder: { data: [] } });
    let state: RootState = { ...trainer, userSettings: { 5: settings } };
    const middleware = createEpicMiddleware({ Reminder, User } as any);
    const store = createStore(
      combineReducers({ reminder: reminderReducer }),
      applyMiddleware(({ getState, dispatch }) =>
        middleware({ getState: () => ({ ...state, ...(getState() as object) }), dispatch } as any),
      ),
    );
    middleware.run(reminderEpics);
    return {
      load: (items: CalendarItem[], inSession = false) => {
        const calendar = { data: [{ date: TOMORROW, items }] } as RootState['calendar'];
        state = {
          ...(inSession ? inSessionOf(trainer, 'fullClient') : trainer),
          userSettings: { 5: settings },
          calendar,
        };
        store.dispatch(calendarUpdated());
      },
      signOut: () => store.dispatch(removeAll()),
      send: (action: Action) => store.dispatch(action),
      saved: () => store.getState().reminder.data.map(({ id }) => id),
    };
  };
  const [seven, eight, nine] = [7, 8, 9].map((id) => appointmentAt(id, `${TOMORROW} 10:00:00`));

  test("they follow the calendar, and the trainer's own reminders stay while a client is selected", async () => {
    await notifications.schedule(
      { id: 'rest', title: '', body: '', data: { action: 'restTimer' } },
      new Date('2024-03-06'),
    );
    const app = start({ appointmentReminder: 30 });
    app.load([seven, eight]);
    app.load([eight, nine]);
    expect(await scheduled()).toEqual(['rest', '8', '9']);

    app.load([legDay, seven], true);
    expect(app.saved()).toEqual([]);
    expect(await scheduled()).toEqual(['rest', '8', '9']);

    app.load([nine]);
    expect(await scheduled()).toEqual(['rest', '9']);

    app.load([seven], true);
    const own = { id: 8, userID: 5, startDate: `${TOMORROW} 12:00:00` } as Appointment;
    app.send(appt(own));
    app.send(appt({ ...own, id: 7, userID: 6 }));
    app.send(removeAppt([9]));
    expect(await scheduled()).toEqual(['rest', '8']);
    app.send(appt({ ...own, startDate: `${TODAY} 09:00:00` }));
    expect(await scheduled()).toEqual(['rest']);
    app.signOut();
    expect(await scheduled()).toEqual(['rest']);
  });

  test('a cancelled or moved appointment gets no reminder at its old time, also if the calendar can’t be reloaded', async () => {
    const app = start({ appointmentReminder: 30 });
    app.load([seven, eight, nine]);
    app.send(removeAppt([7]));
    app.send(appt({ id: 8, userID: 6, startDate: `${TODAY} 09:00:00` } as Appointment));
    expect(await scheduled()).toEqual(['9']);
  });
});

test('reminders are set again as soon as the user has allowed notifications in the settings', async () => {
  let isAllowed = false;
  const seen: string[] = [];
  const middleware = createEpicMiddleware({ PushNotifications: { checkPermissions: async () => isAllowed } } as any);
  const store = createStore((_: unknown, { type }: Action) => seen.push(type), applyMiddleware(middleware));
  middleware.run(reminderEpics);
  const visitSettings = async (change: boolean, comeBack: () => Action = shortResumeApp) => {
    store.dispatch(AppToBackground());
    await settle();
    isAllowed = change;
    store.dispatch(comeBack());
    await settle();
    return seen.filter((type) => type === 'REFRESH_CALENDAR').length;
  };
  expect(await visitSettings(false)).toBe(0);
  expect(await visitSettings(true)).toBe(1);
  expect(await visitSettings(false)).toBe(1);
  expect(await visitSettings(true, resumeApp)).toBe(2);
  // Nothing is loaded when the app goes to the background.
  expect(await visitSettings(true)).toBe(2);
});
