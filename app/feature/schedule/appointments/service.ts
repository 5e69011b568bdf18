import { catchError, map, of, throwError } from 'rxjs';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Look, RequestFailure, RequestOptions, Result } from '@/core/server/types';
import { formatDateToLocal } from '@/feature/schedule/appointments/dates';
import { type Editable, editableOf, toEditable } from '@/feature/schedule/appointments/editable';
import { type Booked, findBooked } from '@/feature/schedule/appointments/findBooked';
import { orGone } from '@/feature/schedule/appointments/orGone';
import {
  availabilityPaths,
  clubAppointmentPaths,
  appointmentPaths as paths,
  personalCalendarPaths,
} from '@/feature/schedule/appointments/paths';
import { areThereChangesInClients } from '@/feature/schedule/appointments/rules';
import {
  type AddUserError,
  ALL_EVENT_CATEGORY_FILTER,
  type Appointment,
  type AppointmentAttendee,
  type AppointmentData,
  type AppointmentSaveData,
  type AppointmentTimes,
  type AppointmentType,
  type AppointmentUpdate,
  type AssociatedAppointment,
  type AttendeeID,
  type AvailabilityRequest,
  type CustomCategory,
  type DailyTimeslots,
  type DeleteAction,
  type EventCategory,
  type SelfBookRequest,
  type TypeFilter,
  type XolAvailabilityRequest,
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
const toErrors = ({ data: { addUserErrors = [] } }: Result<ChangeAnswer>) => addUserErrors;
/** Whatever else was to become of the appointment, it's gone. */
const cancelling = (id: number) => ({
  record: records.appointment(id),
  isLastWord: true as const,
  doneCodes: [RefusalCode.noAppointment],
});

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
   * Others book, move and cancel, too, so only what the trainer has edited goes over what is there. Where the attendees stay
   * they aren't sent: nobody who books at that moment is put out.
   */
  private toChange({ seen, ...edited }: AppointmentUpdate, dryRun = false) {
    const { id } = edited;
    const hasNewClients = areThereChangesInClients(seen.attendents, edited.attendents);
    return {
      url: paths.update,
      record: records.appointment(id),
      read$: (own: RequestService) => new AppointmentsService(own).getAppointment$(id).pipe(map(toEditable)),
      edit: { seen: editableOf(seen), edited: editableOf(edited) },
      keys: { attendents: 'userID' },
      body: ({ length, places, ...fields }: Editable) => ({
        ...edited,
        ...fields,
        startDate: convertToUtc(fields.startDate),
        endDate: convertToUtc(dayjs(fields.startDate).add(length, 'minute')),
        attendents: hasNewClients ? fields.attendents?.slice(0, places) : undefined,
        dryRun,
      }),
    };
  }

  /** Tells whom the change would keep out, and changes nothing. */
  tryUpdate$(appointment: AppointmentUpdate) {
    return this.service.rehearse$<ChangeAnswer, Editable>(this.toChange(appointment, true)).pipe(map(toErrors));
  }

  /** Gives those who couldn't be booked. */
  updateAppointment$(appointment: AppointmentUpdate) {
    return this.service.set$<ChangeAnswer, Editable>(this.toChange(appointment)).pipe(map(toErrors));
  }

  removeAppointment$(id: number, deleteAction?: DeleteAction, restoreSessionCredits?: boolean) {
    const body = { id, deleteAction, restoreSessionCredits };
    return this.service.remove$<{ deletedIDs?: number[] }>({ url: paths.remove, body, ...cancelling(id) }).pipe(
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

  /** Where it isn't cancelled, the business has been asked to do it. */
  selfCancel$(id: number, cancelReason: string) {
    return this.service.remove$({ url: paths.selfCancel, body: { id, cancelReason }, ...cancelling(id) }).pipe(
      orGone,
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

  selfReschedule$(id: number, startTime: string) {
    return this.reschedule$({ url: paths.selfReschedule, body: { id, startTime } }, id, startTime);
  }

  /** The others are told each time that it is moved, so it isn't sent again while it may be. */
  private reschedule$(request: RequestOptions, id: number, startTime: string) {
    const find$ = () =>
      this.getAppointment$(id).pipe(
        map((appointment) => (dayjs.utc(startTime).isSame(dayjs(appointment.startDate)) ? appointment : undefined)),
      );
    return this.service.add$<unknown>({ ...request, record: records.appointment(id) }, { find$ });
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

  xolSelfReschedule$(externalApplicationID: string, appointmentID: number, appointmentTime: string, clientID: number) {
    const body = { externalApplicationID, appointmentID, appointmentTime, clientID };
    return this.reschedule$({ url: clubAppointmentPaths.selfReschedule, body }, appointmentID, appointmentTime);
  }

  xolSelfCancel$(externalApplicationID: string | number, appointmentID: number) {
    const body = { externalApplicationID, appointmentID };
    return this.service
      .remove$({ url: clubAppointmentPaths.selfCancel, body, ...cancelling(appointmentID) })
      .pipe(orGone);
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

  xolGetAvailableTimes$(body: XolAvailabilityRequest & { startTimeUtc: string; endTimeUtc: string }) {
    return this.service
      .read$<{ duration: number; startTimes: string[] }>({ url: clubAppointmentPaths.getAvailableTimes, body })
      .pipe(map(({ data }) => data));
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
