import { getTilePages } from '@/feature/schedule/appointments/screens/tiles/pages';

const lesson = (clients: number, numberOfAttendees: number, isGroupAppointment = true): any => ({
  appointmentType: { isGroupAppointment, numberOfAttendees },
  attendents: Array.from({ length: clients }, (_, userID) => ({ userID })),
});

test.each([
  ['nobody comes', lesson(0, 5), true, []],
  ['there is room', lesson(3, 5), true, [[0, 1, 2, 'add']]],
  ['there is room on a page of its own', lesson(4, 5), true, [[0, 1, 2, 3], ['add']]],
  ['it is full', lesson(4, 4), true, [[0, 1, 2, 3]]],
  ['the trainer may not change it', lesson(3, 5), false, [[0, 1, 2]]],
  ['it is for one', lesson(1, 5, false), true, [[0]]],
])('clients beside an appointment: %s', (_, appointment, canAdd, pages) => {
  expect(getTilePages(appointment, canAdd)).toEqual(pages);
});
