import { readServerClock } from '@/core/server/serverClock';
import { buildAddAppointmentErrorMessage } from '@/feature/schedule/appointments/bookingErrors';
import { groupAppointmentsByCategory } from '@/feature/schedule/appointments/clubCategories';
import { getJoinButtonStatus } from '@/feature/schedule/appointments/joinWindow';
import { getRepeatedDates, prepareSavingData } from '@/feature/schedule/appointments/repeats';
import {
  areThereChangesInClients,
  filterAppointmentType,
  getEventCategory,
  getPlaces,
  getUserFullName,
  isPastSelfCancelCutOff,
  shouldShortenLastName,
} from '@/feature/schedule/appointments/rules';
import type {
  Appointment,
  AppointmentType,
  AssociatedAppointment,
  RecurrencePattern,
  Weekday,
} from '@/feature/schedule/appointments/types';

afterEach(() => jest.useRealTimers());
const at = (time: string) => jest.useFakeTimers({ now: new Date(time) });

const type: AppointmentType = {
  appointmentTypeID: 1,
  name: 'Training',
  duration: 60,
  isGroupAppointment: false,
  isActive: true,
  eventCategory: 'appointment',
  appointmentSource: 'quillmoor',
};
const appointment: Appointment = {
  id: 7,
  userID: 5,
  startDate: '2024-06-05 10:00:00',
  endDate: '2024-06-05 10:30:00',
  appointmentSource: 'quillmoor',
  appointmentType: type,
  organizer: { userID: 5 },
};

test.each([
  [12, { isGroupAppointment: true, numberOfAttendees: 12 }],
  [1, { isGroupAppointment: true, numberOfAttendees: 0 }],
  [1, { numberOfAttendees: 12 }],
])('there are %i places in %j', (places, more) => {
  expect(getPlaces({ ...type, ...more })).toBe(places);
});

test.each([
  ['class', { appointmentType: { ...type, eventCategory: 'class' as const } }],
  ['appointment', { eventCategory: 'of a newer server' as 'class' }],
])('the category is %s for %j', (category, more) => {
  expect(getEventCategory({ ...appointment, ...more })).toBe(category);
});

const weekly = (every: number, duration: number, ...weekDays: Weekday[]): RecurrencePattern => ({
  frequency: 'weekly',
  duration,
  repeatWeekly: { every, weekDays },
});
const monthly = (
  duration: number,
  repeatMonthly: Extract<RecurrencePattern, { frequency: 'monthly' }>['repeatMonthly'],
): RecurrencePattern => ({ frequency: 'monthly', duration, repeatMonthly });

test.each<[string, string, RecurrencePattern, string]>([
  ['every week, starting on a Wednesday', '2024-05-01', weekly(1, 2, 'monday', 'wednesday'), '05-01 05-06 05-08 05-13'],
  ['every second week', '2024-05-06', weekly(2, 4, 'monday'), '05-06 05-20'],
  ['on the 31st, without shorter months', '2024-01-15', monthly(3, { mode: 'onDay', onDay: 31 }), '01-31 03-31'],
  [
    'on the first Monday, starting next month after a late start',
    '2024-05-10',
    monthly(2, { mode: 'onWeekDay', every: 'first', weekDay: 'monday' }),
    '06-03 07-01',
  ],
  [
    'on the last Sunday',
    '2024-04-01',
    monthly(2, { mode: 'onWeekDay', every: 'last', weekDay: 'sunday' }),
    '04-28 05-26',
  ],
])('a series has the correct dates: %s', (_, start, pattern, days) => {
  expect(getRepeatedDates(pattern, start)).toEqual(days.split(' ').map((day) => `2024-${day}`));
});

test('a series keeps its time of day when the clocks change, and a single appointment has no series dates', () => {
  const options = { appointmentTypeID: 1, locationID: 2, startTime: '2024-10-28 09:30:00', duration: 90 };
  const repeat = { repeat: 1, every: 0, repeatOn: [1], repeatFor: 1, forNext: 0, displayOptions: [] };
  const clients = [{ userID: 11, firstName: 'Clara' }, { externalID: 'M1' }];
  const series = prepareSavingData({ options: { ...options, repeat }, clients, isVirtual: true });
  expect(series.dates).toEqual([
    { startDate: '2024-10-28 09:30:00', endDate: '2024-10-28 11:00:00' },
    { startDate: '2024-11-04 09:30:00', endDate: '2024-11-04 11:00:00' },
  ]);
  expect(series.recurrencePattern).toMatchObject({ frequency: 'weekly', duration: 2, totalCount: 2 });
  expect(series.data).toMatchObject({
    locationID: null,
    isRecurring: true,
    attendents: [{ userID: 11 }, { externalID: 'M1' }],
  });

  const once = prepareSavingData({ options: { ...options, repeat: { ...repeat, repeat: 0 } }, clients });
  expect([once.dates, once.recurrencePattern, once.data.isRecurring]).toEqual([[], undefined, undefined]);
});

const client = { isVideoCallEnabled: true, isTrainer: false, isOwner: false, userID: 11 };
test.each([
  ['09:54:59', {}, client, /five minutes before/],
  ['09:55:00', {}, client, /^$/],
  ['10:35:00', {}, client, /^$/],
  ['10:35:01', {}, client, /already passed/],
  ['10:00:00', { notEnoughCredit: true }, client, /contact your trainer/],
  ['08:00:00', { attendentsCount: 0 }, { ...client, isTrainer: true, userID: 5 }, /Add a client/],
  ['10:00:00', {}, { ...client, isTrainer: true, userID: 6 }, /Only the trainer/],
])('at %s the join button of %o shows: %s', (time, more, viewer, message) => {
  at(`2024-06-05T${time}`);
  const { disableMessage, isVideoCallDisabled } = getJoinButtonStatus({ ...appointment, ...more }, viewer);
  expect(disableMessage).toMatch(message);
  expect(isVideoCallDisabled).toBe(disableMessage !== '');
});

test("on a phone with a wrong clock, the call opens at the server's time", () => {
  at('2024-06-05T09:45:00');
  readServerClock(new Date('2024-06-05T10:00:00').toUTCString(), Date.now());
  expect(getJoinButtonStatus(appointment, client).disableMessage).toBe('');
  readServerClock(new Date().toUTCString(), Date.now());
});

test('clients can cancel until the deadline, and never if the type has no deadline', () => {
  const withHours = { ...appointment, appointmentType: { ...type, selfCancelHours: 24 } };
  at('2024-06-04T09:59:00');
  expect([withHours, appointment].map(isPastSelfCancelCutOff)).toEqual([false, true]);
  at('2024-06-04T11:00:00');
  expect(isPastSelfCancelCutOff(withHours)).toBe(true);
});

test('clients see only initials of other clients, and a new order of the same clients is no change', () => {
  const ann = { userID: 11, firstName: 'Ann', lastName: 'Brown' };
  const names = [false, true].map((isTrainer) => getUserFullName(ann, shouldShortenLastName(isTrainer, 12, 11)));
  expect(names).toEqual(['Ann B.', 'Ann Brown']);
  const others = [{ userID: 12 }, { externalID: 'M1' }];
  expect(areThereChangesInClients([ann, ...others], [...others, ann])).toBe(false);
  expect(areThereChangesInClients([{ externalID: 'M1' }], [{ externalID: 'M2' }])).toBe(true);
});

test('the form offers only active types of the category and the business, and an appointment keeps its type', () => {
  const deleted = { ...type, appointmentTypeID: 2, isActive: false };
  const call = { ...type, appointmentTypeID: 3, actionInfo: { isVideoCall: true } };
  const types = [type, deleted, call, { ...type, appointmentSource: 'xol' as const }];
  expect(filterAppointmentType(types, false)).toEqual([type]);
  expect(filterAppointmentType(types, true)).toEqual([type, call]);
  expect(filterAppointmentType(types, true, 'class')).toEqual([]);
  expect(filterAppointmentType(types, true, 'class', { ...appointment, appointmentType: deleted })).toEqual([deleted]);
});

test('the message of a partly failed booking counts the failures by reason', () => {
  const errors = [2100, 2106, 2106, 5].map((errorCode, userID) => ({ userID, errorCode }));
  const about = { successCount: 1, isSwitchClient: false, isGroupAppointment: true };
  expect(buildAddAppointmentErrorMessage(errors, about)).toEqual({
    title: 'Unable to book for some clients',
    description: [
      "1 class wasn't added ",
      '1 class time slot overlaps with another event for the trainer.  ',
      '2 bookings failed due to not enough session credits. 1 client was successfully booked',
    ].join('\n'),
  });
});

test("appointment types are grouped under the club's categories by name, and the rest comes last", () => {
  const offer = (id: string, ...categories: number[]) =>
    ({
      externalAppointmentTypeID: id,
      eventLevelID: String(categories.length),
      customCategories: categories.map((categoryId) => ({ categoryId })),
    }) as AssociatedAppointment;
  const customCategories = [
    { categoryId: 1, categoryName: 'Yoga' },
    { categoryId: 2, categoryName: 'Massage' },
    { categoryId: 3, categoryName: 'Empty' },
  ];
  const appointments = [offer('A', 1, 2), offer('A'), offer('B'), offer('C', 1)];
  const sections = groupAppointmentsByCategory({ customCategories, appointments });
  expect(sections.map(({ title, data }) => [title, ...data.map((one) => one.externalAppointmentTypeID)])).toEqual([
    ['Massage', 'A'],
    ['Yoga', 'A', 'C'],
    ['Others', 'B'],
  ]);
});
