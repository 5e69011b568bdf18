import { inSessionOf, stateOf } from '@/common/testing/people';
import type { RootState } from '@/core/store/state';
import { persist } from '@/feature/schedule/appointments/reducer';
import { canTakeAttendance, showQMTrainerEditHeader } from '@/feature/schedule/appointments/selectors';
import type { Appointment, AppointmentsState } from '@/feature/schedule/appointments/types';

const DAY = '2024-06-05';
const lesson = {
  id: 7,
  userID: 5,
  appointmentSource: 'quillmoor',
  eventCategory: 'class',
  startDate: `${DAY} 10:00:00`,
};
const clubClass = { ...lesson, appointmentSource: 'xol' };

type Known = { row?: boolean; offering?: boolean };
const trainerWith = ({ row, offering }: Known = {}) =>
  stateOf('trainer', {
    featureFlags: { flags: { isMarkAttendancePermissionEnabled: true } },
    calendar: {
      data: [{ date: DAY, items: row === undefined ? [] : [{ id: 7, type: 'appointment', detail: { canEdit: row } }] }],
    },
    classOffering: { classDetails: offering === undefined ? {} : { 7: { canEdit: offering } } },
  } as unknown as Partial<RootState>);

test.each<[string, Known, boolean]>([
  ["a class without any loaded data can't be edited", {}, false],
  ['a class can be edited if its calendar row allows it', { row: true }, true],
  ["a class can be edited if the offered class allows it, also outside the calendar's range", { offering: true }, true],
  ["a class can't be edited if the offered class doesn't allow it", { row: true, offering: false }, false],
])('while a client is selected: %s', (_who, known, canEdit) => {
  const state = inSessionOf(trainerWith(known), 'fullClient');
  expect(showQMTrainerEditHeader(lesson as Appointment)(state)).toBe(canEdit);
});

test("the attendance of a club's class can be taken only by its trainer, and not while a client is selected", () => {
  const state = trainerWith();
  const canTake = (appointment: object, by = state) => canTakeAttendance(appointment as Appointment)(by);
  expect(canTake(clubClass)).toBe(true);
  expect(canTake({ ...clubClass, userID: 6 })).toBe(false);
  expect(canTake(clubClass, inSessionOf(state, 'fullClient'))).toBe(false);
  expect(canTake(clubClass, { ...state, featureFlags: { flags: {} } })).toBe(false);
});

test("old appointments aren't stored on the phone", () => {
  jest.useFakeTimers({ now: new Date('2024-08-01T10:00:00') });
  const dates = ['2024-05-31 10:00:00', '2024-06-30 10:00:00', '2024-09-01 10:00:00'];
  const data = Object.fromEntries(dates.map((startDate, id) => [id, { ...lesson, id, startDate }]));
  const [{ onPersist }] = persist.transforms ?? [];
  const kept = onPersist({ data }, 'appointmentsReducer', {} as AppointmentsState) as { data: object };
  expect(Object.keys(kept.data)).toEqual(['1', '2']);
  jest.useRealTimers();
});
