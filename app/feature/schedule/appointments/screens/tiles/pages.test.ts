import { getTilePages } from '@/feature/schedule/appointments/screens/tiles/pages';

const lesson = (clients: number, numberOfAttendees: number, isGroupAppointment = true): any => ({
  appointmentType: { isGroupAppointment, numberOfAttendees },
  attendents: Array.from({ length: clients }, (_, userID) => ({ userID })),
});

test.each([
  ['none without clients', lesson(0, 5), true, []],
  ['a tile to add a client', lesson(3, 5), true, [[0, 1, 2, 'add']]],
  ['a separate page for the tile to add a client', lesson(4, 5), true, [[0, 1, 2, 3], ['add']]],
  ['no tile to add a client if it is full', lesson(4, 4), true, [[0, 1, 2, 3]]],
  ["no tile to add a client if the trainer can't edit it", lesson(3, 5), false, [[0, 1, 2]]],
  ['no tile to add a client if it is for one client', lesson(1, 5, false), true, [[0]]],
])('the client pages of an appointment: %s', (_, appointment, canAdd, pages) => {
  expect(getTilePages(appointment, canAdd)).toEqual(pages);
});
