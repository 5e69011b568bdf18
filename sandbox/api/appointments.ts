import { convertToUtc } from '@/common/dates/dateHelpers';
import { AppointmentSource } from '@/common/group/types';
import { StaffRole } from '@/common/user/types';
import { RefusalCode } from '@/core/server/refusalCodes';
import { PUSH_ACTIONS } from '@/feature/notifications/pushes/types';
import { appointmentPaths } from '@/feature/schedule/appointments/paths';
import {
  type AddUserError,
  type Appointment,
  type AppointmentAttendee,
  type AppointmentData,
  type AppointmentTimes,
  type AppointmentType,
  type AppointmentUpdate,
  DELETE_ACTION,
  type DeleteAction,
  type EventCategory,
  type TypeFilter,
} from '@/feature/schedule/appointments/types';
import { type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';
import { type Api, type Call, Refusal } from '../api';
import { giveCreditBack, hasCredit, takeCredit } from '../credits';
import { notifyOfAppointment } from '../notices';
import { attendeeOf, type StoredAppointment } from '../seed/appointments';
import { unsyncedOf } from '../seed/clubAppointments';
import { findManaged, mayManage } from './user';

const MANAGERS: unknown[] = [StaffRole.Manager, StaffRole.Admin, StaffRole.Owner];

const mayEdit = ({ business, account }: Call, { userID, appointmentSource }: Appointment) =>
  appointmentSource === 'quillmoor' && (userID === account.id || MANAGERS.includes(business.profiles[account.id].role));

/** Returns a trainer's name. Trainers of the clubs have no profile in the app. */
const trainerNameOf = ({ business }: Call, id: number) => {
  const { firstName, lastName } = business.profiles[id] ?? {};
  return firstName ? `${firstName} ${lastName}` : business.clubTrainers.find(({ trainerID }) => trainerID === id)?.name;
};

/** Returns a client's appointments for the calendar. Times are in UTC, and `date` is the day in UTC. */
export const appointmentsOf = (call: Call, clientID: number) =>
  call.business.appointments
    .filter(({ attendents = [] }) => attendents.some(({ userID }) => userID === clientID))
    .map((appointment): CalendarItem<'appointmentV2'> & { date: string } => {
      const { id, userID, startDate, endDate, appointmentType, attendents = [], appointmentSource } = appointment;
      return {
        id,
        type: CalendarItemType.AppointmentV2,
        date: startDate.slice(0, 10),
        status: 'scheduled',
        title: appointmentType?.name,
        fromProgram: false,
        detail: {
          startDate,
          endDate,
          trainerID: userID,
          trainerName: trainerNameOf(call, userID),
          attendents,
          isGroupAppointment: appointmentType?.isGroupAppointment ?? false,
          canEdit: mayEdit(call, appointment),
          canView: true,
          isVideoCall: appointment.actionInfo?.isVideoCall ?? false,
          appointmentSource,
          eventCategory: appointment.eventCategory,
        },
      };
    });

/** Adds the details that clients see: the trainer and the location. */
const toAnswer = ({ business }: Call, appointment: StoredAppointment): Appointment => {
  const { seriesID: _, ...rest } = appointment;
  const { userID, locationID, attendents = [] } = appointment;
  const clubTrainer = business.clubTrainers.find(({ trainerID }) => trainerID === userID);
  const [firstName, lastName] = clubTrainer?.name.split(' ') ?? [];
  const clubClass = business.classes.find(({ appointmentID }) => appointmentID === appointment.id);
  return {
    ...rest,
    organizer: clubTrainer
      ? {
          userID,
          externalID: clubTrainer.externalTrainerID,
          firstName,
          lastName,
          profileIconUrl: clubTrainer.profileIconUrl,
        }
      : attendeeOf(business, userID),
    locationName: business.locations.find(({ id }) => id === locationID)?.name,
    attendentsCount: attendents.length + (clubClass?.others ?? unsyncedOf(appointment).length),
  };
};

const findOwn = (call: Call, id: number) => {
  const appointment = call.business.appointments.find((one) => one.id === id);
  if (!appointment) throw new Refusal(404, 'This appointment has been cancelled', 404);
  if (!mayEdit(call, appointment)) throw new Refusal(403, 'No privilege to change this appointment', 403);
  return appointment;
};

const overlaps = (one: AppointmentTimes, other: AppointmentTimes) =>
  one.startDate < other.endDate && other.startDate < one.endDate;
const isTrainerBusy = ({ business }: Call, userID: number, times: AppointmentTimes, id?: number) =>
  business.appointments.some((one) => one.id !== id && one.userID === userID && overlaps(one, times));
const refuseBusyTrainer = (...about: Parameters<typeof isTrainerBusy>) => {
  if (isTrainerBusy(...about)) {
    throw new Refusal(406, 'The trainer has another appointment at this time', RefusalCode.trainerOverlap);
  }
};
const isClientBusy = ({ business }: Call, clientID: number, times: AppointmentTimes, id?: number) =>
  business.appointments.some(
    (one) => one.id !== id && one.attendents?.some(({ userID }) => userID === clientID) && overlaps(one, times),
  );

const messages: Record<number, string> = {
  [RefusalCode.clientOverlap]: 'The client has another appointment at this time',
  [RefusalCode.noSessionCredit]: 'The client has no session credits left',
};
/** Rejects an appointment with one client if that client can't be booked. A group appointment takes place without them. */
const refuseAlone = ({ isGroupAppointment }: AppointmentType, [first]: AddUserError[]) => {
  if (first && !isGroupAppointment) throw new Refusal(406, messages[first.errorCode], first.errorCode);
};

/** Returns the clients who can't be booked at this time, with the reasons. */
const findObstacles = (call: Call, type: AppointmentType, clients: number[], times: AppointmentTimes, id?: number) =>
  clients.flatMap((userID): AddUserError[] => {
    if (isClientBusy(call, userID, times, id)) return [{ userID, errorCode: RefusalCode.clientOverlap }];
    return hasCredit(call.business, userID, type) ? [] : [{ userID, errorCode: RefusalCode.noSessionCredit }];
  });

const idsOf = (attendees: AppointmentAttendee[] = []) =>
  attendees.flatMap(({ userID }) => (userID === undefined ? [] : userID));

type NewAppointment = AppointmentData & { userID: number };
const book = (call: Call<NewAppointment>, times: AppointmentTimes, seriesID?: number) => {
  const { business, body } = call;
  const { userID, appointmentTypeID, attendents, locationID, notes, actionInfo } = body;
  const type = business.appointmentTypes.find((one) => one.appointmentTypeID === appointmentTypeID);
  if (!type) throw new Refusal(404, 'This appointment type has been deleted', 404);
  refuseBusyTrainer(call, userID, times);
  const clients = idsOf(attendents);
  const addUserErrors = findObstacles(call, type, clients, times);
  refuseAlone(type, addUserErrors);
  const booked = clients.filter((client) => !addUserErrors.some((one) => one.userID === client));
  for (const client of booked) takeCredit(business, client, type);
  const id = 1 + Math.max(...business.appointments.map((one) => one.id));
  const appointment: StoredAppointment = {
    id,
    userID,
    startDate: times.startDate,
    endDate: times.endDate,
    appointmentType: type,
    appointmentSource: AppointmentSource.quillmoor,
    eventCategory: type.eventCategory,
    attendents: booked.map((client) => attendeeOf(business, client)),
    actionInfo: { ...type.actionInfo, ...actionInfo },
    locationID,
    notes,
    ...(seriesID && { isRecurring: true, seriesID }),
  };
  business.appointments.push(appointment);
  notifyOfAppointment(call, appointment, PUSH_ACTIONS.APPOINTMENT_SCHEDULED);
  return { id, addUserErrors };
};

const refuseOthers = ({ business, account, body }: Call<{ userID: number }>) => {
  if (business.profiles[account.id].type !== 'trainer' || body.userID !== account.id) {
    throw new Refusal(403, 'No privilege to book for this trainer', 403);
  }
};

/** Books a series of appointments. Dates that aren't possible are skipped. */
const addSeries = (call: Call<NewAppointment & { dates: AppointmentTimes[] }>) => {
  refuseOthers(call);
  const { dates, attendents } = call.body;
  const seriesID = 1 + Math.max(0, ...call.business.appointments.map((one) => one.seriesID ?? 0));
  const ids: number[] = [];
  const addUserErrors: AddUserError[] = [];
  let refusal = new Refusal(406, 'The series has no dates', 406);
  for (const times of dates) {
    try {
      const made = book(call, times, seriesID);
      ids.push(made.id);
      addUserErrors.push(...made.addUserErrors);
    } catch (error) {
      if (!(error instanceof Refusal)) throw error;
      refusal = error;
      const { code: errorCode = 0 } = error;
      addUserErrors.push(...idsOf(attendents).map((client) => ({ userID: client, errorCode })));
    }
  }
  if (!ids.length) throw refusal;
  return { code: 0, ids, addUserErrors };
};

const update = (call: Call<AppointmentUpdate & { dryRun?: boolean }>) => {
  const { business, body } = call;
  const { id, startDate, endDate, attendents = [], restoreSessionCredits, dryRun } = body;
  const appointment = findOwn(call, id);
  const type = appointment.appointmentType;
  if (!type) throw new Refusal(404, 'This appointment type has been deleted', 404);
  refuseBusyTrainer(call, appointment.userID, body, id);

  const before = idsOf(appointment.attendents);
  const wanted = idsOf(attendents);
  const added = wanted.filter((client) => !before.includes(client));
  const isMoved = startDate !== appointment.startDate || endDate !== appointment.endDate;
  const staying = wanted.filter((client) => before.includes(client));
  const clashing = isMoved ? staying.filter((client) => isClientBusy(call, client, body, id)) : [];
  const addUserErrors = [
    ...clashing.map((userID) => ({ userID, errorCode: RefusalCode.clientOverlap })),
    ...findObstacles(call, type, added, body, id),
  ];
  refuseAlone(type, addUserErrors);
  if (dryRun) return { code: 0, addUserErrors };

  const isBooked = (client: number) => !addUserErrors.some(({ userID }) => userID === client);
  for (const client of added.filter(isBooked)) takeCredit(business, client, type);
  const gone = before.filter((client) => !wanted.includes(client) || !isBooked(client));
  if (restoreSessionCredits) for (const client of gone) giveCreditBack(business, client, type);
  const known = appointment.attendents ?? [];
  const outsiders = known.filter(
    (one) => one.userID === undefined && attendents.some(({ externalID }) => externalID === one.externalID),
  );
  appointment.attendents = [
    ...wanted
      .filter(isBooked)
      .map((client) => known.find((one) => one.userID === client) ?? attendeeOf(business, client)),
    ...outsiders,
  ];
  const booked = appointment.attendents;
  const notify = (clients: AppointmentAttendee[] = [], type: Parameters<typeof notifyOfAppointment>[2]) =>
    clients.length && notifyOfAppointment(call, { ...appointment, attendents: clients }, type);
  notify(
    known.filter(({ userID = 0 }) => gone.includes(userID)),
    PUSH_ACTIONS.APPOINTMENT_CANCELED,
  );
  notify(
    booked.filter((one) => !known.includes(one)),
    PUSH_ACTIONS.APPOINTMENT_SCHEDULED,
  );
  if (isMoved) {
    notify(
      booked.filter((one) => known.includes(one)),
      PUSH_ACTIONS.APPOINTMENT_RESCHEDULED,
    );
  }
  Object.assign(appointment, { startDate, endDate });
  for (const field of ['locationID', 'notes'] as const) {
    if (field in body) Object.assign(appointment, { [field]: body[field] });
  }
  return { code: 0, addUserErrors };
};

type Removal = { id: number; deleteAction?: DeleteAction; restoreSessionCredits?: boolean };
const remove = (call: Call<Removal>) => {
  const { business, body } = call;
  const { deleteAction = DELETE_ACTION.single, restoreSessionCredits } = body;
  const appointment = findOwn(call, body.id);
  const now = convertToUtc(new Date());
  if (appointment.startDate <= now && now < appointment.endDate) {
    throw new Refusal(406, 'This appointment is in progress', RefusalCode.appointmentInProgress);
  }
  const isMeant = (one: StoredAppointment) => {
    if (one === appointment) return true;
    if (deleteAction === DELETE_ACTION.single || !one.seriesID || one.seriesID !== appointment.seriesID) return false;
    return deleteAction === DELETE_ACTION.all || one.startDate > appointment.startDate;
  };
  const removed = business.appointments.filter(isMeant);
  business.appointments = business.appointments.filter((one) => !isMeant(one));
  for (const one of removed) notifyOfAppointment(call, one, PUSH_ACTIONS.APPOINTMENT_CANCELED);
  if (restoreSessionCredits) {
    for (const { appointmentType, attendents } of removed) {
      if (appointmentType) for (const client of idsOf(attendents)) giveCreditBack(business, client, appointmentType);
    }
  }
  return { code: 0, deletedIDs: removed.map(({ id }) => id) };
};

type Range = { userID: number; startDate: string; endDate: string; eventCategories: EventCategory[] };

export const appointmentsApi: Api = {
  [appointmentPaths.getCalendar]: (call: Call<Range>) => {
    const { userID, startDate, endDate, eventCategories } = call.body;
    findManaged(call, userID);
    return {
      appointments: call.business.appointments
        .filter(
          (one) =>
            one.userID === userID &&
            one.startDate >= startDate &&
            one.startDate <= endDate &&
            eventCategories.includes(one.eventCategory ?? 'appointment'),
        )
        .map((one) => toAnswer(call, one)),
    };
  },
  [appointmentPaths.get]: (call: Call<{ id: number }>) => {
    const { business, body } = call;
    const appointment = business.appointments.find(({ id }) => id === body.id);
    // The appointment has been cancelled in the meantime.
    if (!appointment) return { code: RefusalCode.noAppointment };
    // The attendees can see the appointment, and so can their trainers.
    const isShown = appointment.attendents?.some(
      ({ userID = 0 }) => userID in business.profiles && mayManage(call, business.profiles[userID]),
    );
    if (!isShown) findManaged(call, appointment.userID);
    return toAnswer(call, appointment);
  },
  [appointmentPaths.getTypeList]: ({
    business,
    body,
  }: Call<{ start: number; count: number | null; filter?: TypeFilter }>) => {
    const { start, count, filter = {} } = body;
    const appointmentTypes = business.appointmentTypes.filter(
      ({ appointmentSource, isActive, eventCategory }) =>
        appointmentSource === AppointmentSource.quillmoor &&
        (isActive || !filter?.ignoreDeleted) &&
        (!filter?.eventCategory || eventCategory === filter.eventCategory),
    );
    return { appointmentTypes: appointmentTypes.slice(start, count ? start + count : undefined) };
  },
  [appointmentPaths.add]: (call: Call<NewAppointment & AppointmentTimes>) => {
    refuseOthers(call);
    return { code: 0, ...book(call, call.body) };
  },
  [appointmentPaths.addSeries]: addSeries,
  [appointmentPaths.update]: update,
  [appointmentPaths.remove]: remove,
};
