import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { readServerClock } from '@/core/server/serverClock';
import type { RootState } from '@/core/store/state';
import { classActions, xolClassActions } from '@/feature/schedule/classes/actions';
import { classFilterActions } from '@/feature/schedule/classes/filter/actions';
import { getRange, renewRange } from '@/feature/schedule/classes/filter/ranges';
import { filterClassesReducer } from '@/feature/schedule/classes/filter/reducer';
import { classFilters } from '@/feature/schedule/classes/filter/selectors';
import { classesReducer, classesReimagineReducer } from '@/feature/schedule/classes/reducer';
import { describeDistance, getBookingStep, getClassStatus } from '@/feature/schedule/classes/rules';
import { FindAClass } from '@/feature/schedule/classes/selectors';
import {
  buildListData,
  getClassesWithin,
  getCurrentClasses,
  mapClassTimeToLocal,
} from '@/feature/schedule/classes/times';
import type { ClubClass } from '@/feature/schedule/classes/types';

const yoga: ClubClass = {
  externalID: '7',
  externalApplicationID: 'HC-1',
  className: 'Yoga',
  startDate: '2026-06-03 18:00:00',
  endDate: '2026-06-03 19:00:00',
  instructorName: 'Nora',
  clientCount: 3,
  maxClients: 20,
  startBookingTimeDate: '2026-06-01 18:00:00',
  stopBookingTimeDate: '2026-06-03 17:00:00',
  waitlistSupported: true,
};
const full = { clientCount: 20 };
const utc = (time: string) => new Date(`${time.replace(' ', 'T')}Z`);
const now = utc('2026-06-02 10:00:00');

test.each<[string, Partial<ClubClass>, string | null, string | null, string?]>([
  ['free', {}, 'book', null],
  ['one too many is not full', { clientCount: 21 }, 'book', null],
  ['at the first moment', {}, 'book', null, '2026-06-01 18:00:00'],
  ['at the last moment', {}, 'book', null, '2026-06-03 17:00:00'],
  ['too early', {}, null, 'Available for booking 2 days in advance', '2026-06-01 17:59:59'],
  ['too late', {}, null, 'Time to enroll for this class has expired', '2026-06-03 17:00:01'],
  ['booked, until it begins', { bookedClassID: 5 }, 'cancel', 'You already booked this class', '2026-06-03 17:30:00'],
  ['booked, and begun', { bookedClassID: 5 }, null, 'You already booked this class', '2026-06-03 18:00:00'],
  ['no trainer', { instructorName: '' }, null, 'No trainer assigned to this class'],
  ['full', full, 'joinWaitlist', 'We’ll send you a notification once a spot becomes available.'],
  ['full without a waitlist', { ...full, waitlistSupported: false }, null, 'No more free slots.'],
  ['full with a full waitlist', { ...full, waitlistFull: true }, null, 'Waitlist is full.'],
  ['others wait for the free place', { waitlistFull: true }, null, 'Waitlist is full.'],
  ['the member has waited for it', { waitlistFull: true, waitlistID: 'w' }, 'book', null],
  ['nobody has said how many fit', { clientCount: 0, maxClients: 0 }, 'book', null],
  ['the member waits', { ...full, waitlistFull: true, waitlistID: 'w' }, 'leaveWaitlist', null],
  [
    'the free place has no trainer',
    { instructorName: '', waitlistID: 'w' },
    'leaveWaitlist',
    'No trainer assigned to this class',
  ],
])('the action and the message of a class: %s', (...[, changes, step, message, time]) => {
  expect(getBookingStep({ ...yoga, ...changes }, time ? utc(time) : now)).toEqual({ step, message });
});

test("on a phone whose clock is ten minutes slow, the booking opens at the server's time", () => {
  jest.useFakeTimers({ now: utc('2026-06-01 17:50:00') });
  readServerClock(utc('2026-06-01 18:00:00').toUTCString(), Date.now());
  expect(getBookingStep(yoga).step).toBe('book');
  readServerClock(new Date().toUTCString(), Date.now());
  expect(getBookingStep(yoga).step).toBeNull();
  jest.useRealTimers();
});

test.each<[Partial<ClubClass>, string | undefined, string?]>([
  [{}, undefined],
  [full, 'WAITLIST_AVAILABLE'],
  [full, 'CLASS_FULL', '2026-06-03 17:00:01'],
  [{ ...full, stopBookingTimeDate: undefined }, 'CLASS_FULL', '2026-06-03 18:00:01'],
  [{ ...full, waitlistFull: true }, 'CLASS_FULL'],
  [{ ...full, waitlistSupported: false }, 'CLASS_FULL'],
  [{ ...full, waitlistID: 'w' }, 'ON_WAITLIST'],
  [{ ...full, bookedClassID: 5 }, 'IS_BOOKED'],
])('the status of a class with %j is %s', (...[changes, status, time]) => {
  expect(getClassStatus({ ...yoga, ...changes }, time ? utc(time) : now)).toBe(status);
});

test.each([
  ['2026-06-02 18:00:01', '23 hours'],
  ['2026-06-02 18:00:00', '1 day'],
  ['2026-04-19 18:00:00', '1 month'],
  ['2026-06-03 18:00:00', '0 seconds'],
])('the time from %s to the class is %s', (from, distance) => {
  expect(describeDistance(from, yoga.startDate)).toBe(distance);
});

test('the default range starts today, and a selected range stays until its first day is over', () => {
  const lateInTheEvening = new Date(2026, 5, 3, 23, 59, 59);
  const week = { startDate: '2026-06-03 00:00:00', endDate: '2026-06-09 23:59:59' };
  expect(getRange(lateInTheEvening, 7)).toEqual(week);
  expect(renewRange(week, lateInTheEvening)).toBe(week);
  expect(renewRange(week, new Date(2026, 5, 4, 0, 0, 1))).toEqual({
    startDate: '2026-06-04 00:00:00',
    endDate: '2026-06-10 23:59:59',
  });
});

test('the list contains each local day of the range, and is empty if there are no classes', () => {
  const at = (externalID: string, date: Date) => {
    const time = date.toISOString().replace('T', ' ').slice(0, 19);
    return mapClassTimeToLocal({ ...yoga, externalID, startDate: time, endDate: time });
  };
  const classes = [
    at('late', new Date(2026, 5, 5, 23, 30)),
    at('noon', new Date(2026, 5, 5, 12)),
    at('first', new Date(2026, 5, 3, 0, 0)),
    at('after', new Date(2026, 5, 6, 0, 0)),
  ];
  const range = ['2026-06-03 00:00:00', '2026-06-05 23:59:59'] as const;
  expect(buildListData(classes, ...range).map(({ date, data }) => [date, data.map((item) => item.externalID)])).toEqual(
    [
      ['2026-06-03', ['first']],
      ['2026-06-04', []],
      ['2026-06-05', ['noon', 'late']],
    ],
  );
  expect(buildListData([], ...range)).toEqual([]);
  const [startDate, endDate] = range;
  expect(getClassesWithin({ startDate, endDate }, classes).map(({ externalID }) => externalID)).toEqual([
    'late',
    'noon',
    'first',
  ]);
  expect(getCurrentClasses([yoga], utc('2026-06-03 19:00:00'))).toHaveLength(1);
  expect(getCurrentClasses([yoga], utc('2026-06-03 19:00:01'))).toEqual([]);
});

const club = (id: number) => ({ externalApplicationID: `HC-${id}`, locationID: id, locationName: `Club ${id}` });
const ofClasses = (...actions: { type: string }[]) =>
  actions.reduce(classesReducer, classesReducer(undefined, { type: '' }));

test('uses the home club until another club is selected, and the first club if there is no home club', () => {
  const locationOf = (locations: ReturnType<typeof club>[], ...more: { type: string }[]) =>
    FindAClass.getExternalApplicationID(
      stateOf('clubClient', { classes: ofClasses(classActions.setConnectedLocationsAction(locations), ...more) }),
    );
  const homeID = User.profile(stateOf('clubClient'))?.locationID ?? 0;
  expect(homeID).toBeGreaterThan(0);
  expect(locationOf([club(901), club(homeID)])).toBe(`HC-${homeID}`);
  expect(locationOf([club(901), club(902)])).toBe('HC-901');
  expect(locationOf([club(901), club(homeID)], classActions.selectLocationByID('HC-901'))).toBe('HC-901');
  expect(locationOf([])).toBeUndefined();
});

test('each class is listed once, and an update changes it in all lists', () => {
  const other = { ...yoga, externalID: '8' };
  const booked = { ...yoga, bookedClassID: 5 };
  const classes = ofClasses(
    classActions.setUpcomingClassesAction([yoga]),
    classActions.setClassesAction('HC-2', [yoga], 2),
    classActions.appendClassesAction('HC-2', [yoga, other]),
    classActions.appendClassAction('HC-1', booked),
    xolClassActions.clearClassData(),
  );
  expect(classes.classesByLocation).toEqual({ 'HC-2': [booked, other] });
  expect(classes.upcomingClasses).toEqual([booked]);
  const state = { classes } as RootState;
  expect(FindAClass.getById(state, 8)).toEqual(other);
  expect(FindAClass.getById(state, 9)).toBeUndefined();
  expect(
    classesReimagineReducer(undefined, classActions.setClassesAction('HC-1', [yoga], 1)).classesByLocation,
  ).toEqual({});
});

test('the selected filters are counted, described and sent', () => {
  const range = getRange(new Date(2026, 5, 3), 7);
  const state = (...actions: { type: string }[]) => ({
    findAClassFilter: actions.reduce(
      filterClassesReducer,
      filterClassesReducer(undefined, classFilterActions.applyDefaultFilters([club(1)], range)),
    ),
  });
  expect(classFilters.getSelectedFiltersCount(state() as RootState)).toBe(2);
  expect(classFilters.getFilterValuesFromStore(state() as RootState)).toEqual({
    ...range,
    locationIDs: [1],
    externalTrainerID: '',
    classTypesIDs: [],
    timeOfDay: null,
  });

  const chosen = state(
    classFilterActions.applyLocationFilter([club(1), club(2), club(3)]),
    classFilterActions.applyInstructorFilter({ externalTrainerID: 'T1', instructorName: 'Nora Vale' }),
    classFilterActions.applyClassTypeFilter([{ eventTypeId: 4, name: 'Yoga' }]),
    classFilterActions.applyTimeOfDayTypeFilter('midDay'),
  ) as RootState;
  expect(classFilters.getSelectedFiltersCount(chosen)).toBe(5);
  expect(classFilters.getSelectedFilters(chosen)).toEqual({
    selectedDateRange: '3 Jun-9 Jun',
    selectedLocation: 'Club 1 +2',
    selectedInstructors: 'Nora Vale',
    selectedClassTypes: 'Yoga',
    selectedTimeOfDay: 'Mid-day',
  });
  expect(classFilters.getFilterValuesFromStore(chosen)).toMatchObject({
    externalTrainerID: 'T1',
    classTypesIDs: ['4'],
  });
});
