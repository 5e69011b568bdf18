import { catchError, map, of, throwError } from 'rxjs';
import { convertToUtc, getAPIFormattedDateTime } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { BAD_REQUEST_CODE, SUCCESS_CODE } from '@/core/requests/helpers';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Lookup, RequestFailure, RequestOptions } from '@/core/server/types';
import {
  type ChangeAnswer,
  findQuestion$,
  keys,
  toBody,
  toErrors,
  type WantedChange,
} from '@/feature/schedule/appointments/appointmentChange';
import { formatDateToLocal } from '@/feature/schedule/appointments/dates';
import { type Editable, editableOf, moveToDay, toEditable } from '@/feature/schedule/appointments/editable';
import { type Booked, findBooked } from '@/feature/schedule/appointments/findBooked';
import { orGone } from '@/feature/schedule/appointments/orGone';
import { clubAppointmentPaths, appointmentPaths as paths } from '@/feature/schedule/appointments/paths';
import { getMoveMessage, getRemovalQuestion } from '@/feature/schedule/appointments/questions';
import { areThereChangesInClients, isIn } from '@/feature/schedule/appointments/rules';
import {
  type AddUserError,
  ALL_EVENT_CATEGORY_FILTER,
  type Appointment,
  type AppointmentAttendee,
  type AppointmentData,
  type AppointmentSaveData,
  type AppointmentTimes,
  type AppointmentToRemove,
  type AppointmentType,
  type AppointmentUpdate,
  type AssociatedAppointment,
  type AttendeeID,
  type CustomCategory,
  DELETE_ACTION,
  type Decisions,
  type EventCategory,
  type Question,
  type SelfBookRequest,
  type TypeFilter,
  type XolRescheduleRequest,
  type XolSelfBookRequest,
} from '@/feature/schedule/appointments/types';

const TAKEN: Question = { isTaken: true };

type AddAnswer = { id: number; addUserErrors?: AddUserError[] };
type SeriesAnswer = { ids: number[]; addUserErrors?: AddUserError[] };
type Attendance = AttendeeID & { appointmentID: number };

const toUtc = ({ startDate, endDate }: AppointmentTimes) => ({
  startDate: convertToUtc(startDate),
  endDate: convertToUtc(endDate),
});
/**
 * The options of a request that cancels an appointment. It replaces changes of the appointment that haven't been sent
 * yet, and counts as successful if the appointment is already gone.
 */
const cancelling = (id: number) => ({
  record: records.appointment(id),
  replacesPending: true as const,
  alreadyDoneCodes: [RefusalCode.noAppointment],
});

/**
 * Handles an error when loading the appointment that the user wants to cancel. If the user may not see it any more,
 * they were removed from the class, so there is nothing to cancel.
 */
const orNone$ = (failure: RequestFailure) => {
  const { response } = failure;
  if (response?.data?.code === RefusalCode.noPrivilege) return of({});
  // The server can send an error with the status of a success. Replace this status, or the appointment would seem to be
  // cancelled.
  const isHidden = response?.status === SUCCESS_CODE;
  const refusal = isHidden ? Object.assign(failure, { response: { ...response, status: BAD_REQUEST_CODE } }) : failure;
  return throwError(() => refusal);
};

const DEFAULT_LENGTH = 60;
/** Returns the end of an appointment. If the server doesn't send it, uses the duration of the type. */
const getEnd = ({ startDate, endDate, appointmentType }: Appointment) =>
  endDate ??
  (startDate && convertToUtc(dayjs.utc(startDate).add(appointmentType?.duration || DEFAULT_LENGTH, 'minute')));
const toLocal = (appointment: Appointment): Appointment => ({
  // The server leaves out an empty list. If the count is missing, too, it isn't known whether there are attendees.
  ...(appointment.attendentsCount === 0 && { attendents: [] }),
  ...appointment,
  type: 'appointment',
  startDateUtc: appointment.startDate,
  startDate: formatDateToLocal(appointment.startDate),
  endDate: formatDateToLocal(getEnd(appointment)),
});

/** Loads and changes appointments. Callers use local times, and the server uses UTC. */
export class AppointmentsService {
  /** The last start to which this device moved each appointment, in UTC. The screen may still show an older start. */
  private readonly movedTo = new Map<number, string>();
  /**
   * Start times that other users have set and that the trainer has already seen in a message. Each new time needs a
   * new message.
   */
  private readonly readTimes = new Set<string>();

  constructor(readonly service: RequestService) {}

  /**
   * Loads the appointments from the start of the first day to the end of the last day. The time of day in the range is ignored.
   *
   * The request contains local times. It covers one more day on both sides, because the server may read them in another time zone.
   */
  getCalendarData$(userID: number, start: string, end: string, eventCategories: readonly EventCategory[]) {
    const [first, last] = [dayjs(start).startOf('day'), dayjs(end).endOf('day')];
    const body = {
      userID,
      startDate: getAPIFormattedDateTime(first.subtract(1, 'day')),
      endDate: getAPIFormattedDateTime(last.add(1, 'day')),
      eventCategories,
    };
    const [from, to] = [first, last].map((time) => getAPIFormattedDateTime(time));
    return this.service.read$<{ appointments: Appointment[] }>({ url: paths.getCalendar, body }).pipe(
      map(({ data }) => ({
        appointments: readList(listIn(data, 'appointments'), 'startDate', 'endDate')
          .map(toLocal)
          .filter(({ startDate }) => from <= startDate && startDate <= to),
      })),
    );
  }

  getAppointment$(id: number) {
    return this.service.read$<Appointment>({ url: paths.get, body: { id } }).pipe(
      onlyAccepted,
      map(({ data }) => {
        if (!data?.id || !data.startDate) throw new Error('The answer holds no appointment');
        return toLocal(data);
      }),
    );
  }

  private isMovedFromHere(id: number, startDate?: string) {
    return startDate === formatDateToLocal(this.movedTo.get(id));
  }

  /**
   * Tells whether another user has moved the appointment. `seen` is the start in UTC that this user saw. It is missing if the
   * user comes from a message, which shows no time.
   */
  private isMoved({ id = 0, startDate }: Partial<Appointment>, seen?: string) {
    return seen !== undefined && startDate !== formatDateToLocal(seen) && !this.isMovedFromHere(id, startDate);
  }

  /** Loads the appointment types. Without a `count`, loads all of them: the server expects `null` for that. */
  getAppointmentTypeList$(start: number, count: number | null = null, filter?: TypeFilter) {
    return this.service
      .read$<{ appointmentTypes: AppointmentType[] }>({ url: paths.getTypeList, body: { start, count, filter } })
      .pipe(map(({ data }) => readList(listIn(data, 'appointmentTypes'), 'appointmentTypeID', 'name')));
  }

  addAppointment$({ data, dates: [times] }: Pick<AppointmentSaveData, 'data' | 'dates'>, userID: number) {
    const body = { ...data, userID, ...toUtc(times) };
    return this.service.add$(
      { url: paths.add, body },
      this.lookFor(data, [times], userID),
      ({ id, addUserErrors = [] }: AddAnswer): Booked => ({ ids: [id], addUserErrors }),
    );
  }

  /** Adds a series. Days on which the trainer is busy are skipped. */
  addSeries$({ data, dates, recurrencePattern }: AppointmentSaveData, userID: number) {
    const body = { ...data, userID, dates: dates.map(toUtc), recurrencePattern };
    return this.service.add$(
      { url: paths.addSeries, body },
      this.lookFor(data, dates, userID),
      ({ ids = [], addUserErrors = [] }: SeriesAnswer): Booked => ({ ids, addUserErrors }),
    );
  }

  private lookFor(data: AppointmentData, dates: AppointmentTimes[], userID: number): Lookup<Booked> {
    const [first, last] = [dates[0].startDate, dates[dates.length - 1].endDate];
    return {
      find$: () =>
        this.getCalendarData$(userID, first, last, ALL_EVENT_CATEGORY_FILTER).pipe(
          map(({ appointments }) => findBooked(appointments, data, dates)),
        ),
    };
  }

  /**
   * Changes an appointment. Other users can change it too, so this merges only the trainer's own changes into the server's
   * current record.
   */
  private change$(change: WantedChange) {
    const { id, isUnseenStart, day, decisions } = change;
    const nameOf = ({ startDate }: Editable) => `${id} ${startDate}`;
    const isMoved = (latest: Editable) =>
      isUnseenStart(latest.startDate) &&
      !this.isMovedFromHere(id, latest.startDate) &&
      !this.readTimes.has(nameOf(latest));
    return this.service
      .set$<ChangeAnswer, Editable>({
        url: paths.update,
        record: records.appointment(id),
        read$: (own) => new AppointmentsService(own).getAppointment$(id).pipe(map(toEditable)),
        ...change.rewrite,
        keys,
        duplicateKey: { day, decisions },
        findUnseen: (latest, merged, own) =>
          isMoved(latest) ? TAKEN : latest.appointment && findQuestion$(change, latest.appointment, merged, own),
        describeChange: (latest) => {
          if (!isMoved(latest)) return undefined;
          this.readTimes.add(nameOf(latest));
          return getMoveMessage(latest.startDate);
        },
        body: (merged: Editable) => {
          const body = toBody(change, merged);
          if (merged.startDate !== merged.appointment?.startDate) this.movedTo.set(id, body.startDate);
          return body;
        },
      })
      .pipe(map(toErrors));
  }

  /**
   * Updates an appointment and returns the errors of clients who couldn't be booked. `keptOut` contains the clients of a class
   * whom the trainer has agreed to exclude because of a conflict. If it is set, the trainer is asked about further conflicts.
   */
  updateAppointment$({ id, seen, restoreSessionCredits, keptOut, ...edited }: AppointmentUpdate) {
    const { attendents = [] } = edited;
    const wanted = areThereChangesInClients(seen.attendents, attendents) ? attendents : undefined;
    const times = [seen.startDate, edited.startDate];
    // Another user may have moved the appointment. The trainer has to confirm the new time only if their own edit
    // depends on it: if it changes the start or adds attendees.
    const isAgreedOn = times[0] !== times[1] || wanted?.every(isIn(seen.attendents ?? [])) === false;
    return this.change$({
      id,
      rewrite: { edit: { seen: editableOf(seen), edited: editableOf(edited) }, texts: ['notes'] },
      isUnseenStart: (startDate) => isAgreedOn && !times.includes(startDate),
      wanted,
      decisions: { restoreSessionCredits, keptOut },
    });
  }

  /**
   * Moves an appointment to another day at the same time of day. `calendarOf` is the trainer's id if they have connected a
   * personal calendar, which is then checked for conflicts.
   */
  moveAppointment$(
    id: number,
    { from, day }: { from: string[]; day: string },
    { keptOut = [], ...decisions }: Decisions,
    calendarOf?: number,
  ) {
    return this.change$({
      id,
      rewrite: { edit: moveToDay(day) },
      isUnseenStart: (startDate) => ![...from, day].includes(startDate.split(' ')[0]),
      decisions: { keptOut, ...decisions },
      day,
      calendarOf,
    });
  }

  /** Removes an appointment. Asks the trainer first if it has attendees that they haven't seen. */
  removeAppointment$(removal: AppointmentToRemove) {
    const { id, deleteAction = DELETE_ACTION.single, restoreSessionCredits } = removal;
    return this.service
      .remove$<{ deletedIDs?: number[] }, Appointment>({
        url: paths.remove,
        body: { id, deleteAction, restoreSessionCredits },
        ...cancelling(id),
        read$: (own) => new AppointmentsService(own).getAppointment$(id),
        findUnseen: (appointment) =>
          getRemovalQuestion(removal, appointment, this.isMoved(appointment, removal.startDateUtc)),
      })
      .pipe(
        orGone,
        map(({ data: { deletedIDs = [id] } }) => ({ deletedIDs })),
      );
  }

  private attend(url: string, body: Attendance) {
    const { appointmentID, userID, externalID } = body;
    const record = records.attendance(appointmentID, userID ?? externalID);
    return { url, body, isPlain: true, record, replacesPending: true } as const;
  }

  markAppointmentAsAttended$(attendee: AttendeeID, appointmentID: number) {
    return this.service.set$(this.attend(paths.markAsAttended, { ...attendee, appointmentID }));
  }

  checkInIntoClass$(body: Attendance) {
    return this.service.set$(this.attend(paths.checkIn, body));
  }

  cancelCheckInClass$(body: Attendance) {
    return this.service.remove$(this.attend(paths.cancelCheckIn, body));
  }

  /** Loads the token and the room with which the user joins a video call. Both are missing until the trainer has joined. */
  getVideoCallToken$(appointmentID: number, isTrainer: boolean) {
    return this.service
      .read$<{ token?: string; room?: string }>({ url: paths.getVideoCallToken, body: { appointmentID, isTrainer } })
      .pipe(map(({ data: { token, room } }) => ({ token, room })));
  }

  getUnsyncedAttendants$(id: number) {
    return this.service
      .read$<{ unsyncedAttendees: AppointmentAttendee[] }>({ url: paths.getUnsyncedAttendees, body: { id } })
      .pipe(map(({ data }) => readList(listIn(data, 'unsyncedAttendees'), 'externalID')));
  }

  /** Cancels an appointment as its client, but only if it is still at the time that the client saw. */
  private giveUp$(url: string, id: number, body: Record<string, unknown>, seen?: string) {
    return this.service
      .remove$<unknown, Partial<Appointment>>({
        url,
        body,
        ...cancelling(id),
        // Drop the cancellation if it can't be sent within a minute. The client may have been booked again since, and may want
        // to come.
        validFor: 'aMinute',
        read$: (own) => new AppointmentsService(own).getAppointment$(id).pipe(catchError(orNone$)),
        when: (appointment) => appointment.id !== undefined,
        findUnseen: (appointment) => this.isMoved(appointment, seen),
        describeChange: (appointment) => getMoveMessage(appointment.startDate),
      })
      .pipe(orGone);
  }

  /**
   * Cancels an appointment as its client. If `isCancelled` is false, the server has only sent a cancellation request to the
   * business.
   */
  selfCancel$(id: number, cancelReason: string, seen?: string) {
    return this.giveUp$(paths.selfCancel, id, { id, cancelReason }, seen).pipe(
      map(() => ({ isCancelled: true })),
      catchError((failure: RequestFailure) =>
        failure.response?.status === 200 ? of({ isCancelled: false }) : throwError(() => failure),
      ),
    );
  }

  /**
   * Books an appointment as its client. The start stays in UTC, so that the booked time is exactly the offered time.
   */
  selfBook$(body: SelfBookRequest, look: Lookup<unknown>) {
    return this.service.add$({ url: paths.selfBook, body }, look);
  }

  selfReschedule$(id: number, startTime: string, seen?: string) {
    return this.reschedule$({ url: paths.selfReschedule, body: { id, startTime } }, id, startTime, seen);
  }

  /**
   * Moves an appointment as its client, but only if it is still at the time that the client saw. Each move notifies the other
   * attendees, so the request isn't repeated while the first one may have succeeded.
   */
  private reschedule$({ url, body }: RequestOptions, id: number, startTime: string, seen?: string) {
    const find$ = () =>
      this.getAppointment$(id).pipe(
        map((appointment) => (dayjs.utc(startTime).isSame(dayjs(appointment.startDate)) ? appointment : undefined)),
      );
    return this.service.add$<unknown, unknown, unknown, Appointment>(
      {
        url,
        record: records.appointment(id),
        read$: (own) => new AppointmentsService(own).getAppointment$(id),
        findUnseen: (appointment) => this.isMoved(appointment, seen),
        describeChange: (appointment) => getMoveMessage(appointment.startDate),
        edit: (appointment) => appointment,
        body: () => {
          this.movedTo.set(id, startTime);
          return body;
        },
      },
      { find$, duplicateKey: startTime },
    );
  }

  getAssociatedAppointments$(externalApplicationID: string, userID: number) {
    return this.service
      .read$<{ appointments: AssociatedAppointment[]; customCategories?: CustomCategory[] }>({
        url: clubAppointmentPaths.getAssociatedAppointments,
        body: { externalApplicationID, userID },
      })
      .pipe(
        map(({ data }) => ({
          // A type without levels has no `eventLevelID`.
          appointments: readList(listIn(data, 'appointments'), 'externalAppointmentTypeID').map(
            ({ trainers = [], eventLevelID = '', ...type }) => ({ ...type, eventLevelID, trainers }),
          ),
          customCategories: readList(data.customCategories ?? [], 'categoryId', 'categoryName'),
        })),
      );
  }

  xolSelfBook$(body: XolSelfBookRequest, look: Lookup<unknown>) {
    return this.service.add$({ url: clubAppointmentPaths.selfBook, body }, look);
  }

  xolSelfReschedule$(body: XolRescheduleRequest, seen?: string) {
    const { appointmentID, appointmentTime } = body;
    return this.reschedule$({ url: clubAppointmentPaths.selfReschedule, body }, appointmentID, appointmentTime, seen);
  }

  xolSelfCancel$(externalApplicationID: string | number, appointmentID: number, seen?: string) {
    const body = { externalApplicationID, appointmentID };
    return this.giveUp$(clubAppointmentPaths.selfCancel, appointmentID, body, seen);
  }
}

declare module '@/core/store/state' {
  interface Services {
    appointmentsService: AppointmentsService;
  }
}
