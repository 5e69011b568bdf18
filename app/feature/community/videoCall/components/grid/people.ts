import type { Appointment } from '@/feature/schedule/appointments/types';

type People = Pick<Appointment, 'organizer' | 'attendents'> | null;

const find = (appointment: People, id?: number) =>
  [appointment?.organizer, ...(appointment?.attendents ?? [])].find(
    (one) => one?.userID !== undefined && one.userID === id,
  );

export const getProfileIconUrlFromAppointment = (appointment: People, identity?: string) =>
  identity ? (find(appointment, Number(identity))?.profileIconUrl ?? '') : null;

/** Returns a name such as "Anna S." */
export const getUsernameFromAppointment = (userID: number | undefined, appointment: People) => {
  const { firstName = '', lastName = '' } = find(appointment, userID) ?? {};
  const first = firstName.charAt(0).toUpperCase() + firstName.slice(1).toLowerCase();
  return [first, lastName && `${lastName.charAt(0).toUpperCase()}.`].filter(Boolean).join(' ');
};
