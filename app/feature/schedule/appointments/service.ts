import { catchError, forkJoin, map, mergeMap, of, throwError } from 'rxjs';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { BAD_REQUEST_CODE, SUCCESS_CODE } from '@/core/requests/helpers';
import { layOver } from '@/core/server/layOver';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { EditedChange, Look, RequestFailure, RequestOptions, Result } from '@/core/server/types';
import { getLocationKey, showOverBookingDialog } from '@/feature/schedule/appointments/availability';
import { formatDateToLocal, getStartOfDayUTC, getStartOfNextDayUTC } from '@/feature/schedule/appointments/dates';
import { type Editable, editableOf, toEditable } from '@/feature/schedule/appointments/editable';
import { type Booked, findBooked } from '@/feature/schedule/appointments/findBooked';
import { orGone } from '@/feature/schedule/appointments/orGone';
import {
  availabilityPaths,
  clubAppointmentPaths,
  appointmentPaths as paths,
  personalCalendarPaths,
} from '@/feature/schedule/appointments/paths';
import { getQuestion, getRemovalQuestion, tellMove } from '@/feature/schedule/appointments/questions';
import {
  areThereChangesInClients,
  hasTimeConflict,
  isClassEventCategory,
  isIn,
} from '@/feature/schedule/appointments/rules';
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
  type AvailabilityRequest,
  type CustomCategory,
  type DailyTimeslots,
  DELETE_ACTION,
  type Decisions,
  type EventCategory,
  type Question,
  type SelfBookRequest,
  type TypeFilter,
  type XolAvailabilityRequest,
  type XolRescheduleRequest,
  type XolSelfBookRequest,
} from '@/feature/schedule/appointments/types';

type AddAnswer = { id: number; addUserErrors?: AddUserError[] };
type SeriesAnswer = { ids: number[]; addUserErrors?: AddUserError[] };
type ChangeAnswer = { code: number; addUserErrors?: AddUserError[] };
type Attendance = AttendeeID & { appointmentID: number };

const toUtc = ({ startDate, endDate }: AppointmentTimes) => ({
  startDate: convertToUtc(startDate),
  endDate: convertToUtc(endDate),
});
/** By which field the entries of an appointment's lists are told apart. */
const keys = { attendents: 'userID' };
type Wanted = Decisions & {
  id: number;
  edit: EditedChange<Editable>['edit'];
  /** Where it is only moved: on which days it may be, and to which it goes. */
  from?: string[];
  day?: string;
  /** Who is to take part, where the trainer has changed that. */
  wanted?: AppointmentAttendee[];
  calendarOf?: number;
};
const toErrors = ({ data: { addUserErrors = [] } }: Result<ChangeAnswer>) => addUserErrors;
/** Whatever else was to become of the appointment, it's gone. */
const cancelling = (id: number) => ({
  record: records.appointment(id),
  isLastWord: true as const,
  doneCodes: [RefusalCode.noAppointment],
});

/** Its user may have come from a message, without having seen a time. */
const asSeen = (startDate?: string) => (startDate === undefined ? undefined : { startDate });
/** Who was taken out of a class may not see it any more. */
const orNone$ = (failure: RequestFailure) => {
  const { response } = failure;
  if (response?.data?.code === RefusalCode.noPrivilege) return of({});
  // With a good status it would pass for the answer to the cancellation.
  const isHidden = response?.status === SUCCESS_CODE;
  const refusal = isHidden ? Object.assign(failure, { response: { ...response, status: BAD_REQUEST_CODE } }) : failure;
  return throwError(() => refusal);
};

const DEFAULT_LENGTH = 60;
/** One whose end the server leaves out takes as long as its type. */
const getEnd = ({ startDate, endDate, appointmentType }: Appointment) =>
  endDate ??
  (startDate && convertToUtc(dayjs.utc(startDate).add(appointmentType?.duration || DEFAULT_LENGTH, 'minute')));
const toLocal = (appointment: Appointment): Appointment => ({
  ...appointment,
  type: 'appointment',
  startDate: formatDateToLocal(appointment.startDate),
  endDate: formatDateToLocal(getEnd(appointment)),
});

/** Takes and gives local times. The server's are in UTC. */
export class AppointmentsService {
  constructor(readonly service: RequestService) {}

  /** Those from the first day's start to the last day's end, whatever the time of day that the range names. */
  getCalendarData$(userID: number, start: string, end: string, eventCategories: readonly EventCategory[]) {
    const body = {
      userID,
      startDate: convertToUtc(dayjs(start).startOf('day')),
      endDate: convertToUtc(dayjs(end).endOf('day')),
      eventCategories,
    };
    return this.service.read$<{ appointments: Appointment[] }>({ url: paths.getCalendar, body }).pipe(
      map(({ data }) => ({
        appointments: readList(data.appointments, 'startDate', 'endDate').map(toLocal),
      })),
    );
  }

  getAppointment$(id: number) {
    return this.service.read$<Appointment>({ url: paths.get, body: { id } }).pipe(
      onlyAccepted,
      map(({ data }) => toLocal(data)),
    );
  }

  /** All of them when no count is given. */
  getAppointmentTypeList$(start: number, count?: number, filter?: TypeFilter) {
    return this.service
      .read$<{ appointmentTypes: AppointmentType[] }>({ url: paths.getTypeList, body: { start, count, filter } })
      .pipe(map(({ data }) => readList(data.appointmentTypes, 'appointmentTypeID', 'name')));
  }

  addAppointment$({ data, dates: [times] }: Pick<AppointmentSaveData, 'data' | 'dates'>, userID: number) {
    const body = { ...data, userID, ...toUtc(times) };
    return this.service.add$(
      { url: paths.add, body },
      this.lookFor(data, [times], userID),
      ({ id, addUserErrors = [] }: AddAnswer): Booked => ({ ids: [id], addUserErrors }),
    );
  }

  /** Where the trainer is busy none is made. */
  addSeries$({ data, dates, recurrencePattern }: AppointmentSaveData, userID: number) {
    const body = { ...data, userID, dates: dates.map(toUtc), recurrencePattern };
    return this.service.add$(
      { url: paths.addSeries, body },
      this.lookFor(data, dates, userID),
      ({ ids = [], addUserErrors = [] }: SeriesAnswer): Booked => ({ ids, addUserErrors }),
    );
  }

  private lookFor(data: AppointmentData, dates: AppointmentTimes[], userID: number): Look<Booked> {
    const [first, last] = [dates[0].startDate, dates[dates.length - 1].endDate];
    return {
      find$: () =>
        this.getCalendarData$(userID, first, last, ALL_EVENT_CATEGORY_FILTER).pipe(
          map(({ appointments }) => findBooked(appointments, data, dates)),
        ),
    };
  }

  /**
   * Others book, move and cancel, too, so only what the trainer has changed goes over what is there. Where the attendees stay
   * they aren't sent: nobody who books at that moment is put out. What the trainer has to decide first is found out along
   * with the appointment, so that a sign-out ends neither.
   */
  private change$({ id, edit, from = [], day, wanted, calendarOf, ...decisions }: Wanted) {
    const toBody = ({ length, question: _, appointment: __, ...fields }: Editable, dryRun = false) => ({
      ...fields,
      id,
      startDate: convertToUtc(fields.startDate),
      endDate: convertToUtc(dayjs(fields.startDate).add(length, 'minute')),
      attendents: wanted && fields.attendents,
      restoreSessionCredits: decisions.restoreSessionCredits,
      dryRun,
    });
    /** Another time is none that the trainer has agreed on with somebody new, or was to move it from. */
    const isMoved = ({ startDate }: Editable) =>
      typeof edit === 'function'
        ? ![...from, day].includes(startDate.split(' ')[0])
        : ![edit.seen.startDate, edit.edited.startDate].includes(startDate) &&
          (wanted?.every(isIn(edit.seen.attendents ?? [])) === false || edit.seen.startDate !== edit.edited.startDate);
    const findQuestion$ = (appointment: Appointment, latest: Editable, own: RequestService) => {
      if (isMoved(latest)) return of<Question>({ isTaken: true });
      const laid = typeof edit === 'function' ? edit(latest) : layOver(edit.seen, edit.edited, latest, keys);
      const isBusy$ =
        appointment.userID === calendarOf && !decisions.isOverbooked
          ? new AvailabilityService(own).isOverbooked$(appointment, laid.startDate)
          : of(false);
      const clashing$ =
        decisions.keptOut && isClassEventCategory(appointment)
          ? own.read$<ChangeAnswer>({ url: paths.update, body: toBody(laid, true) }).pipe(onlyAccepted, map(toErrors))
          : of([]);
      return forkJoin([isBusy$, clashing$]).pipe(
        map(([isBusy, errors]) => {
          const clashing = errors.filter(hasTimeConflict).map(({ userID }) => userID);
          return getQuestion({ ...decisions, appointment, wanted, attendents: laid.attendents, isBusy, clashing });
        }),
      );
    };
    return this.service
      .set$<ChangeAnswer, Editable>({
        url: paths.update,
        record: records.appointment(id),
        read$: (own) =>
          new AppointmentsService(own).getAppointment$(id).pipe(
            mergeMap((appointment) => {
              const latest = toEditable(appointment);
              return findQuestion$(appointment, latest, own).pipe(
                map((question) => ({ ...latest, question, appointment })),
              );
            }),
          ),
        seen: { question: undefined },
        tell: (latest) => (isMoved(latest) ? tellMove(latest.startDate) : undefined),
        edit,
        texts: ['notes'],
        wish: { day, ...decisions },
        keys,
        body: (laid) => toBody(laid),
      })
      .pipe(map(toErrors));
  }

  /** Gives those who couldn't be booked. Of a class's clients the trainer is asked about only where `keptOut` is given. */
  updateAppointment$({ id, seen, restoreSessionCredits, keptOut, ...edited }: AppointmentUpdate) {
    return this.change$({
      id,
      edit: { seen: editableOf(seen), edited: editableOf(edited) },
      wanted: areThereChangesInClients(seen.attendents, edited.attendents) ? (edited.attendents ?? []) : undefined,
      restoreSessionCredits,
      keptOut,
    });
  }

  /** It keeps its time of day. `calendarOf` is the trainer who has connected a calendar of their own. */
  moveAppointment$(
    id: number,
    { from, day }: { from: string[]; day: string },
    { keptOut = [], ...decisions }: Decisions,
    calendarOf?: number,
  ) {
    const move = (latest: Editable) => ({ ...latest, startDate: `${day} ${latest.startDate.split(' ')[1]}` });
    return this.change$({ id, edit: move, from, day, calendarOf, keptOut, ...decisions });
  }

  /** Takes only those out of it whom the trainer has seen there. */
  removeAppointment$(removal: AppointmentToRemove) {
    const { id, deleteAction = DELETE_ACTION.single, restoreSessionCredits } = removal;
    return this.service
      .remove$<{ deletedIDs?: number[] }, { question?: Question }>({
        url: paths.remove,
        body: { id, deleteAction, restoreSessionCredits },
        ...cancelling(id),
        read$: (own) =>
          new AppointmentsService(own)
            .getAppointment$(id)
            .pipe(map((appointment) => ({ question: getRemovalQuestion(removal, appointment) }))),
        seen: { question: undefined },
      })
      .pipe(
        orGone,
        map(({ data: { deletedIDs = [id] } }) => ({ deletedIDs })),
      );
  }

  private attend(url: string, body: Attendance) {
    const { appointmentID, userID, externalID } = body;
    return { url, body, record: records.attendance(appointmentID, userID ?? externalID), isLastWord: true as const };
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

  /** Without a token and a room the trainer hasn't joined yet. */
  getVideoCallToken$(appointmentID: number, isTrainer: boolean) {
    return this.service
      .read$<{ token?: string; room?: string }>({ url: paths.getVideoCallToken, body: { appointmentID, isTrainer } })
      .pipe(map(({ data: { token, room } }) => ({ token, room })));
  }

  getUnsyncedAttendants$(id: number) {
    return this.service
      .read$<{ unsyncedAttendees: AppointmentAttendee[] }>({ url: paths.getUnsyncedAttendees, body: { id } })
      .pipe(map(({ data }) => readList(data.unsyncedAttendees, 'externalID')));
  }

  /** A client gives up the time that they have seen, and no other one to which it was moved since. */
  private giveUp$(url: string, id: number, body: Record<string, unknown>, startDate?: string) {
    return this.service
      .remove$<unknown, Partial<Appointment>>({
        url,
        body,
        ...cancelling(id),
        // They may be booked again by then, and want to come.
        holds: 'aMinute',
        read$: (own) => new AppointmentsService(own).getAppointment$(id).pipe(catchError(orNone$)),
        when: (appointment) => appointment.id !== undefined,
        seen: asSeen(startDate),
        tell: (appointment) => tellMove(appointment.startDate),
      })
      .pipe(orGone);
  }

  /** Where it isn't cancelled, the business has been asked to do it. */
  selfCancel$(id: number, cancelReason: string, startDate?: string) {
    return this.giveUp$(paths.selfCancel, id, { id, cancelReason }, startDate).pipe(
      map(() => ({ isCancelled: true })),
      catchError((failure: RequestFailure) =>
        failure.response?.status === 200 ? of({ isCancelled: false }) : throwError(() => failure),
      ),
    );
  }

  // Free times stay in UTC: what was offered is what is booked.

  selfBook$(body: SelfBookRequest, look: Look<unknown>) {
    return this.service.add$({ url: paths.selfBook, body }, look);
  }

  selfReschedule$(id: number, startTime: string, seen?: string) {
    return this.reschedule$({ url: paths.selfReschedule, body: { id, startTime } }, id, startTime, seen);
  }

  /**
   * From the time that the client has seen, and from no other one to which it was moved since. The others are told each time
   * that it is moved, so it isn't sent again while it may be.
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
        seen: asSeen(seen),
        tell: (appointment) => tellMove(appointment.startDate),
        edit: (appointment) => appointment,
        body: () => body,
      },
      { find$, wish: startTime },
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
          appointments: readList(data.appointments, 'externalAppointmentTypeID', 'eventLevelID').map(
            ({ trainers, ...type }) => ({ ...type, trainers: trainers ?? [] }),
          ),
          customCategories: readList(data.customCategories ?? [], 'categoryId', 'categoryName'),
        })),
      );
  }

  xolSelfBook$(body: XolSelfBookRequest, look: Look<unknown>) {
    return this.service.add$({ url: clubAppointmentPaths.selfBook, body }, look);
  }

  xolSelfReschedule$(body: XolRescheduleRequest, seen?: string) {
    const { appointmentID, appointmentTime } = body;
    return this.reschedule$({ url: clubAppointmentPaths.selfReschedule, body }, appointmentID, appointmentTime, seen);
  }

  xolSelfCancel$(externalApplicationID: string | number, appointmentID: number, startDate?: string) {
    const body = { externalApplicationID, appointmentID };
    return this.giveUp$(clubAppointmentPaths.selfCancel, appointmentID, body, startDate);
  }
}

type TypesAnswer = { appointmentTypes: { appointmentType: AppointmentType; isCalendarApplied: boolean }[] };

/** What can be booked, and when. Its times are in UTC. */
export class AvailabilityService {
  constructor(readonly service: RequestService) {}

  getAppointmentTypes$(trainerID: number) {
    return this.service.read$<TypesAnswer>({ url: availabilityPaths.getAppointmentTypes, body: { trainerID } }).pipe(
      map(({ data }) =>
        readList(data.appointmentTypes, 'appointmentType').map(({ appointmentType, isCalendarApplied }) => ({
          ...appointmentType,
          isCalendarApplied,
        })),
      ),
    );
  }

  getAvailableTimes$(body: AvailabilityRequest) {
    return this.service
      .read$<{ dailyTimeslots?: DailyTimeslots }>({ url: availabilityPaths.getAvailableTimeslots, body })
      .pipe(map(({ data }) => data.dailyTimeslots));
  }

  /** Does the trainer's own calendar have something else then? */
  isOverbooked$({ userID: trainerID, locationID = null, appointmentType }: Appointment, startDate: string) {
    const appointmentTypeID = Number(appointmentType?.appointmentTypeID);
    const [startTime, endTime] = [getStartOfDayUTC(startDate), getStartOfNextDayUTC(startDate)];
    const place = getLocationKey(locationID);
    return this.getAvailableTimes$({ trainerID, locationID, appointmentTypeID, startTime, endTime }).pipe(
      map((days = {}) =>
        showOverBookingDialog(
          { locationID: place, appointmentTypeID, startDate },
          { [place]: { [appointmentTypeID]: days } },
        ),
      ),
    );
  }

  xolGetAvailableTimes$(body: XolAvailabilityRequest & { startTimeUtc: string; endTimeUtc: string }) {
    return this.service
      .read$<{ duration: number; startTimes?: string[] }>({ url: clubAppointmentPaths.getAvailableTimes, body })
      .pipe(map(({ data: { duration, startTimes = [] } }) => ({ duration, startTimes })));
  }
}

/** Trainers can connect a calendar of their own. It stands on the host of the micro-services. */
export class PersonalCalendarService {
  constructor(readonly service: RequestService) {}

  getPersonalCalendarUser$(userId: number) {
    return this.service
      .read$<{ personalCalendarUserId?: number | string }>({ url: personalCalendarPaths.getUser, body: { userId } })
      .pipe(map(({ data }) => data.personalCalendarUserId));
  }
}

declare module '@/core/store/state' {
  interface Services {
    appointmentsService: AppointmentsService;
    AvailabilityService: AvailabilityService;
    personalCalendarService: PersonalCalendarService;
  }
}
