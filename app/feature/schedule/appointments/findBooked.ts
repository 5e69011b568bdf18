import type {
  AddUserError,
  Appointment,
  AppointmentData,
  AppointmentTimes,
} from '@/feature/schedule/appointments/types';

export type Booked = {
  /** The ids of the booked appointments, in the order of the dates. */
  ids: number[];
  addUserErrors: AddUserError[];
};

/** The error code for clients who weren't booked on a day, if the reason is unknown. */
export const LEFT_OUT = -1;

/**
 * Looks in the trainer's calendar for the bookings of a request that got no response. The reasons for missing days or clients
 * are unknown, because only the lost response contained them.
 */
export const findBooked = (
  appointments: Appointment[],
  data: AppointmentData,
  dates: AppointmentTimes[],
): Booked | undefined => {
  const clients = (data.attendents ?? []).flatMap((one) => one.userID ?? []);
  const ids: number[] = [];
  const addUserErrors = dates.flatMap(({ startDate }) => {
    const booked = appointments.find(
      ({ startDate: start, appointmentType, attendents = [], isRecurring = false }) =>
        start === startDate &&
        // When looking for a new series, ignore a single appointment at the same time, and the other way round.
        isRecurring === (data.isRecurring ?? false) &&
        String(appointmentType?.appointmentTypeID) === String(data.appointmentTypeID) &&
        attendents.every((one) => one.userID === undefined || clients.includes(one.userID)),
    );
    if (!booked) return (clients.length ? clients : [0]).map((client) => ({ userID: client, errorCode: LEFT_OUT }));
    ids.push(booked.id);
    const isThere = (client: number) => booked.attendents?.some((one) => one.userID === client);
    return clients.filter((client) => !isThere(client)).map((client) => ({ userID: client, errorCode: 0 }));
  });
  return ids.length ? { ids, addUserErrors } : undefined;
};
