import { getStartTime } from '@/feature/schedule/appointments/dates';
import { beginRepeat, formOf, moveRepeat, toUpdate } from '@/feature/schedule/appointments/screens/editor/form';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { defaultDatePicker } from '@/ui/pickers/repeat/DatePickerContext';

const long: Appointment = {
  id: 7,
  userID: 5,
  startDate: '2024-06-05 10:00:00',
  endDate: '2024-06-05 11:30:00',
  appointmentSource: 'quillmoor',
  appointmentType: {
    appointmentTypeID: 1,
    name: 'Training',
    duration: 60,
    isPaidSession: true,
    isGroupAppointment: false,
    eventCategory: 'appointment',
  },
  attendents: [{ userID: 11, firstName: 'Clara' }],
  locationID: 1,
};

test('an update changes only the edited fields of an appointment', () => {
  const { seen, ...update } = toUpdate({ values: { ...formOf(long), notes: 'Knee' }, seen: formOf(long) }, long);
  expect(update).toMatchObject({ ...seen, notes: 'Knee' });
});

test('a new appointment starts at the next full hour of the pressed day, and a given start time stays as it is', () => {
  jest.useFakeTimers({ now: new Date('2024-06-05T14:20:00') });
  expect(getStartTime('2024-06-09')).toBe('2024-06-09 15:00:00');
  expect(getStartTime()).toBe('2024-06-05 15:00:00');
  expect(getStartTime('2024-06-09 09:00:00')).toBe('2024-06-09 09:00:00');
  jest.useRealTimers();
});

test.each([
  [1, { repeatOn: [3], every: 0 }],
  [2, { repeatOn: [], every: 4 }],
  [3, { repeatOn: [], every: 3 }],
])('a new repeat of kind %i starts on the day of the appointment, Wednesday the 5th', (repeat, options) => {
  expect(beginRepeat({ ...defaultDatePicker.options, repeat }, long.startDate)).toMatchObject(options);
});

test('a weekly repeat moves with the appointment to another day, unless the trainer has selected its days', () => {
  const weekly = beginRepeat({ ...defaultDatePicker.options, repeat: 1, repeatFor: 3 }, long.startDate);
  const friday = '2024-06-07 10:00:00';
  expect(moveRepeat(weekly, long.startDate, friday)).toEqual({ ...weekly, repeatOn: [5] });
  const chosen = { ...weekly, repeatOn: [3, 1] };
  expect(moveRepeat(chosen, long.startDate, friday)).toBe(chosen);
});
