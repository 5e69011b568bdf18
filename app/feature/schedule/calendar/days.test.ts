import { AppointmentSource } from '@/common/group/types';
import { VISIBILITY } from '@/common/profile/calendarVisibility';
import { DurationType, PlanType, type ProgramsAndPlans } from '@/common/programs/types';
import { stateOf } from '@/common/testing/people';
import { ClientRole } from '@/common/user/types';
import {
  combineCalendarItems,
  convertCalendarAppointments,
  filterDatesWithExistingActivity,
  withItemChange,
} from '@/feature/schedule/calendar/days';
import {
  getDateRange,
  getEarlierDate,
  getLaterDate,
  isRangeWithinYear,
  moveRangeOn,
} from '@/feature/schedule/calendar/range';
import {
  type CalendarDay,
  type CalendarItem,
  CalendarItemType,
  CalendarVisibleType,
} from '@/feature/schedule/calendar/types';
import {
  filterClientCalendar,
  getCalendarVisibleType,
  getTrainingPlanVisibleDay,
} from '@/feature/schedule/calendar/visibility';

const CLIENT = 11;
const TRAINER = 5;

// Tuesday evening, which is already Wednesday in UTC.
beforeEach(() => jest.useFakeTimers({ now: new Date('2024-03-05T23:20:07') }));
afterEach(() => jest.useRealTimers());

const workout = (id: number, more: Partial<CalendarItem> = {}) =>
  ({
    id,
    type: 'workoutRegular',
    status: 'scheduled',
    fromProgram: false,
    createdBy: { id: TRAINER },
    detail: { workoutID: 300 + id },
    ...more,
  }) as CalendarItem;
const appointment = (id: number, startDate: string, type = 'appointmentV2', canEdit = true) =>
  ({
    id,
    type,
    status: 'scheduled',
    fromProgram: false,
    detail: {
      startDate,
      endDate: startDate,
      attendents: [],
      isGroupAppointment: false,
      canEdit,
      canView: true,
      isVideoCall: false,
      appointmentSource: AppointmentSource.quillmoor,
    },
  }) as CalendarItem<'appointment'>;
const idsOf = (days: CalendarDay[]) =>
  Object.fromEntries(days.map(({ date, items }) => [date, items.map(({ id }) => id)]));

const noPrograms: ProgramsAndPlans = { tpsbyUserProgramID: {}, tpsByUserID: {} };
const filterDays = (calendar: CalendarDay[], more: Partial<Parameters<typeof filterClientCalendar>[0]> = {}) =>
  filterClientCalendar({
    calendar,
    calendarVisibleType: CalendarVisibleType.FollowTrainingPlanVisiableDay,
    programsAndPlans: noPrograms,
    clientID: CLIENT,
    ...more,
  });

describe('what a client sees of the coming days', () => {
  test.each([
    ["the client's own setting", 0, 5, 0],
    ['a fraction is ignored', 2.5, 5, 5],
    ['the default without any setting', undefined, undefined, 7],
  ])('the number of visible days: %s', (_, own, business, expected) => {
    const state = stateOf('fullClient');
    state.userProfile[CLIENT] = { ...state.userProfile[CLIENT], settings: { trainingPlanVisibleDay: own } };
    state.groupSettings[CLIENT] = { ...state.groupSettings[CLIENT], settings: { trainingPlanVisibleDay: business } };
    expect(getTrainingPlanVisibleDay(state)).toBe(expected);
  });

  test('trainers and basic members see all days', () => {
    expect(stateOf('basicClient').userProfile[12].role).toBe(ClientRole.Basic);
    for (const key of ['trainer', 'basicClient'] as const) {
      expect(getCalendarVisibleType(getTrainingPlanVisibleDay(stateOf(key)))).toBe(CalendarVisibleType.FullVisibility);
    }
    expect(getCalendarVisibleType(0)).toBe(CalendarVisibleType.FollowTrainingPlanVisiableDay);
    expect(getCalendarVisibleType(VISIBILITY.currentPhase)).toBe(CalendarVisibleType.FollowTrainingPhase);
    expect(getCalendarVisibleType(VISIBILITY.everything)).toBe(CalendarVisibleType.FullVisibility);
  });

  test('hides only items that others have planned after the limit', () => {
    const items = [workout(1), workout(2, { createdBy: { id: CLIENT } }), workout(3, { status: 'tracked' })];
    const days = ['2024-03-04', '2024-03-05', '2024-03-08', '2024-03-09'].map((date) => ({ date, items }));
    expect(idsOf(filterDays(days, { trainingPlanVisibleDay: 3 }).calendar)).toEqual({
      '2024-03-04': [1, 2, 3],
      '2024-03-05': [1, 2, 3],
      '2024-03-08': [1, 2, 3],
      '2024-03-09': [2, 3],
    });
    expect(filterDays({} as CalendarDay[])).toEqual({ calendar: [], appointments: [] });
  });

  test('shows the days of the current phase, and all days of a program on demand', () => {
    const phase = { id: 1, name: 'Build', startDate: '2024-03-01', endDate: '2024-03-10', planType: PlanType.Regular };
    const programsAndPlans: ProgramsAndPlans = {
      programs: [{ id: 1, userProgramID: 9, name: 'Mobility', durationType: DurationType.OnDemand }],
      tpsbyUserProgramID: { 8: { data: [{ ...phase, planType: PlanType.TimeOff }] } },
      tpsByUserID: { [CLIENT]: { data: [phase] } },
    };
    const items = [workout(1), workout(2, { userProgramID: 8 }), workout(3, { userProgramID: 9 })];
    const days = ['2024-03-10', '2024-03-11'].map((date) => ({ date, items }));
    const calendarVisibleType = CalendarVisibleType.FollowTrainingPhase;
    expect(idsOf(filterDays(days, { programsAndPlans, calendarVisibleType }).calendar)).toEqual({
      '2024-03-10': [1, 3],
      '2024-03-11': [3],
    });
  });
});

test('appointments are assigned to their local day, once and in order, whatever their day in UTC', () => {
  const fetched = [
    { date: '2024-03-06', items: [appointment(1, '2024-03-06 15:00:00'), workout(1)] },
    { date: '2024-03-07', items: [appointment(2, '2024-03-07 01:00:00'), appointment(3, '2024-03-07 15:00:00')] },
    { date: '2024-03-08', items: [appointment(4, '2024-03-08 02:30:00', 'appointmentV2', false)] },
  ];
  const { calendar, appointments } = filterDays(fetched as CalendarDay[], { allowAppointmentMove: true });
  expect(appointments.map(({ type, detail }) => [type, detail.startDate, detail.allowMove])).toEqual([
    ['appointment', '2024-03-06 12:00:00', true],
    ['appointment', '2024-03-06 22:00:00', true],
    ['appointment', '2024-03-07 12:00:00', true],
    ['appointment', '2024-03-07 23:30:00', false],
  ]);
  const days = combineCalendarItems(convertCalendarAppointments(appointments.reverse()), calendar);
  expect(Object.entries(idsOf(days))).toEqual([
    ['2024-03-06', [1, 2, 1]],
    ['2024-03-07', [3, 4]],
    ['2024-03-08', []],
  ]);
});

test('appointments of one day are sorted by their start to the minute', () => {
  const starts = ['2024-05-03 09:00:50', '2024-05-03 09:00:10', '2024-05-03 08:59:00'];
  const days = convertCalendarAppointments(starts.map((start, index) => appointment(index, start, 'appointment')));
  expect(idsOf(days)).toEqual({ '2024-05-03': [2, 0, 1] });
});

test('two calendars are merged by day', () => {
  const daysOf = (dates: number[], id: number) =>
    dates.map((day) => ({ date: `2024-05-0${day}`, items: [workout(id)] }));
  expect(idsOf(combineCalendarItems(daysOf([3, 5, 7], 1), daysOf([5, 9], 2)))).toEqual({
    '2024-05-03': [1],
    '2024-05-05': [1, 2],
    '2024-05-07': [1],
    '2024-05-09': [2],
  });
  expect(combineCalendarItems([], daysOf([3], 1))).toHaveLength(1);
});

test('a day on which the activity is already planned is skipped, but not a day on which it is done', () => {
  const calendar = [
    { date: '2024-03-06', items: [workout(1)] },
    { date: '2024-03-07', items: [workout(1, { status: 'tracked' })] },
  ];
  const dates = ['2024-03-08', '2024-03-07', '2024-03-06'];
  expect(filterDatesWithExistingActivity(dates, calendar, ({ id }) => id === 1)).toEqual(['2024-03-08', '2024-03-07']);
});

test('the range starts with three whole weeks, grows to at most a year and moves forward with time', () => {
  expect(getDateRange()).toEqual({ startDate: '2024-02-26', endDate: '2024-03-17' });
  jest.setSystemTime(new Date('2024-03-10T12:00:00'));
  expect(getDateRange()).toEqual({ startDate: '2024-02-26', endDate: '2024-03-17' });
  expect([getEarlierDate('2024-03-05'), getLaterDate('2024-03-05')]).toEqual(['2024-02-06', '2024-04-02']);
  const ends = ['2024-03-17', '2025-02-26', '2025-02-27'];
  expect(ends.map((end) => isRangeWithinYear('2024-02-26', end))).toEqual([true, true, false]);

  jest.setSystemTime(new Date('2024-03-11T12:00:00'));
  const opening = { startDate: '2024-02-26', endDate: '2024-03-17' };
  expect(moveRangeOn(opening)).toEqual({ startDate: '2024-03-04', endDate: '2024-03-24' });
  const grownAhead = { startDate: '2024-02-26', endDate: '2024-04-14' };
  expect(moveRangeOn(grownAhead)).toEqual(grownAhead);
});

test('an accepted change shows before the calendar is reloaded: a moved appointment and a cancelled one', () => {
  const days: CalendarDay[] = [
    { date: '2024-03-05', items: [appointment(1, '2024-03-05 15:00:00', 'appointment'), workout(1)] },
    { date: '2024-03-06', items: [appointment(2, '2024-03-06 10:00:00', 'appointment'), workout(3)] },
    // The user has just moved this appointment here, and the server hasn't confirmed it yet.
    { date: '2024-03-07', items: [appointment(4, '2024-03-05 08:00:00', 'appointment')] },
  ];
  const key = { id: 1, type: CalendarItemType.Appointment };
  const moved = withItemChange(days, key, { startDate: '2024-03-06 09:00:00', endDate: '2024-03-06 10:00:00' });
  expect(idsOf(moved)).toEqual({ '2024-03-05': [1], '2024-03-06': [1, 2, 3], '2024-03-07': [4] });
  expect(moved[1].items[0].detail).toMatchObject({ startDate: '2024-03-06 09:00:00', endDate: '2024-03-06 10:00:00' });
  // The trainer has booked another client in place of the first one.
  const switched = withItemChange(days, key, { startDate: '2024-03-05 09:00:00', attendents: [{ userID: 12 }] });
  const row = switched.flatMap(({ items }) => items).find(({ type }) => type === 'appointment');
  expect(row?.detail).toMatchObject({ attendents: [{ userID: 12 }] });
  expect(withItemChange(days, key, null).map(({ items }) => items.map(({ type }) => type))).toEqual([
    ['workoutRegular'],
    ['appointment', 'workoutRegular'],
    ['appointment'],
  ]);
});
