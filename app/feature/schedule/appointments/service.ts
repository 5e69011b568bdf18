import { map } from 'rxjs';
import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { onlyAccepted } from '@/core/server/onlyAccepted';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { formatDateToLocal } from '@/feature/schedule/appointments/dates';
import {
  availabilityPaths,
  clubAppointmentPaths,
  appointmentPaths as paths,
  personalCalendarPaths,
} from '@/feature/schedule/appointments/paths';
import type {
  AddUserError,
  Appointment,
  AppointmentAttendee,
  AppointmentData,
  AppointmentSaveData,
  AppointmentTimes,
  AppointmentType,
  AppointmentUpdate,
  AssociatedAppointment,
  AttendeeID,
  AvailabilityRequest,
  CustomCategory,
  DailyTimeslots,
  DeleteAction,
  EventCategory,
  SelfBookRequest,
  TypeFilter,
  XolAvailabilityRequest,
  XolSelfBookRequest,
} from '@/feature/schedule/appointments/types';

type AddAnswer = { id: number; addUserErrors?: AddUserError[] };
type SeriesAnswer = { ids: number[]; addUserErrors?: AddUserError[] };
type ChangeAnswer = { code: number; addUserErrors?: AddUserError[] };
/** `dryRun` changes nothing, and only says whom the change would keep out. */
type Change = AppointmentUpdate & { dryRun?: boolean };

const toUtc = ({ startDate, endDate }: AppointmentTimes) => ({
  startDate: convertToUtc(startDate),
  endDate: convertToUtc(endDate),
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
    return this.service.fetch$<{ appointments: Appointment[] }>({ url: paths.getCalendar, body }).pipe(
      map(({ data }) => ({
        appointments: readList(data.appointments, 'startDate', 'endDate').map(toLocal),
      })),
    );
  }

  getAppointment$(id: number) {
    return this.service.fetch$<Appointment>({ url: paths.get, body: { id } }).pipe(
      onlyAccepted,
      map(({ data }) => toLocal(data)),
    );
  }

  /** All of them when no count is given. */
  getAppointmentTypeList$(start: number, count?: number, filter?: TypeFilter) {
    return this.service
      .fetch$<{ appointmentTypes: AppointmentType[] }>({ url: paths.getTypeList, body: { start, count, filter } })
      .pipe(map(({ data }) => readList(data.appointmentTypes, 'appointmentTypeID', 'name')));
  }

  addAppointment$(appointment: AppointmentData & AppointmentTimes & { userID: number }) {
    return this.service.fetch$<AddAnswer>({ url: paths.add, body: { ...appointment, ...toUtc(appointment) } }).pipe(
      onlyAccepted,
      map(({ data: { id, addUserErrors = [] } }) => ({ id, addUserErrors })),
    );
  }

  /** `ids` are in the order of the dates. Where the trainer is busy none is made. */
  addSeries$({ data, dates, recurrencePattern }: AppointmentSaveData, userID: number) {
    const body = { ...data, userID, dates: dates.map(toUtc), recurrencePattern };
    return this.service.fetch$<SeriesAnswer>({ url: paths.addSeries, body }).pipe(
      onlyAccepted,
      map(({ data: { ids = [], addUserErrors = [] } }) => ({ ids, addUserErrors })),
    );
  }

  updateAppointment$(appointment: Change) {
    const body = { ...appointment, ...toUtc(appointment) };
    return this.service.set$<ChangeAnswer>({ url: paths.update, body, record: recordOf(appointment.id) });
  }

  removeAppointment$(id: number, deleteAction?: DeleteAction, restoreSessionCredits?: boolean) {
    const body = { id, deleteAction, restoreSessionCredits };
    return this.service.fetch$<{ deletedIDs?: number[] }>({ url: paths.remove, body }).pipe(
      onlyAccepted,
      map(({ data: { deletedIDs = [id] } }) => ({ deletedIDs })),
    );
  }

  markAppointmentAsAttended$(attendee: AttendeeID, appointmentID: number) {
    return this.service.fetch$({ url: paths.markAsAttended, body: { ...attendee, appointmentID } }).pipe(onlyAccepted);
  }

  checkInIntoClass$(body: { appointmentID: number; userID: number }) {
    return this.service.fetch$({ url: paths.checkIn, body }).pipe(onlyAccepted);
  }

  cancelCheckInClass$(body: { appointmentID: number } & AttendeeID) {
    return this.service.fetch$({ url: paths.cancelCheckIn, body }).pipe(onlyAccepted);
  }

  /** Without a token and a room the trainer hasn't joined yet. */
  getVideoCallToken$(appointmentID: number, isTrainer: boolean) {
    return this.service
      .fetch$<{ token?: string; room?: string }>({ url: paths.getVideoCallToken, body: { appointmentID, isTrainer } })
      .pipe(map(({ data: { token, room } }) => ({ token, room })));
  }

  getUnsyncedAttendants$(id: number) {
    return this.service
      .fetch$<{ unsyncedAttendees: AppointmentAttendee[] }>({ url: paths.getUnsyncedAttendees, body: { id } })
      .pipe(map(({ data }) => readList(data.unsyncedAttendees, 'externalID')));
  }

  /** Where it isn't cancelled, the business has been asked to do it. */
  selfCancel$(id: number, cancelReason: string) {
    return this.service
      .fetch$<{ code?: number }>({ url: paths.selfCancel, body: { id, cancelReason } })
      .pipe(map(({ data }) => ({ isCancelled: !data.code })));
  }

  // Free times stay in UTC: what was offered is what is booked.

  selfBook$(body: SelfBookRequest) {
    return this.service.fetch$({ url: paths.selfBook, body }).pipe(onlyAccepted);
  }

  selfReschedule$(id: number, startTime: string) {
    return this.service.fetch$({ url: paths.selfReschedule, body: { id, startTime } }).pipe(onlyAccepted);
  }

  getAssociatedAppointments$(externalApplicationID: string, userID: number) {
    return this.service
      .fetch$<{ appointments: AssociatedAppointment[]; customCategories?: CustomCategory[] }>({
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

  xolSelfBook$(body: XolSelfBookRequest) {
    return this.service.fetch$({ url: clubAppointmentPaths.selfBook, body }).pipe(onlyAccepted);
  }

  xolSelfReschedule$(externalApplicationID: string, appointmentID: number, appointmentTime: string, clientID: number) {
    const body = { externalApplicationID, appointmentID, appointmentTime, clientID };
    return this.service.fetch$({ url: clubAppointmentPaths.selfReschedule, body }).pipe(onlyAccepted);
  }

  xolSelfCancel$(externalApplicationID: string | number, appointmentID: number) {
    const body = { externalApplicationID, appointmentID };
    return this.service.fetch$({ url: clubAppointmentPaths.selfCancel, body }).pipe(onlyAccepted);
  }
}

const recordOf = (id: number) => `appointment ${id}`;

type TypesAnswer = { appointmentTypes: { appointmentType: AppointmentType; isCalendarApplied: boolean }[] };

/** What can be booked, and when. Its times are in UTC. */
export class AvailabilityService {
  constructor(readonly service: RequestService) {}

  getAppointmentTypes$(trainerID: number) {
    return this.service.fetch$<TypesAnswer>({ url: availabilityPaths.getAppointmentTypes, body: { trainerID } }).pipe(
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
      .fetch$<{ dailyTimeslots?: DailyTimeslots }>({ url: availabilityPaths.getAvailableTimeslots, body })
      .pipe(map(({ data }) => data.dailyTimeslots));
  }

  xolGetAvailableTimes$(body: XolAvailabilityRequest & { startTimeUtc: string; endTimeUtc: string }) {
    return this.service
      .fetch$<{ duration: number; startTimes: string[] }>({ url: clubAppointmentPaths.getAvailableTimes, body })
      .pipe(map(({ data }) => data));
  }
}

/** Trainers can connect a calendar of their own. It stands on the host of the micro-services. */
export class PersonalCalendarService {
  constructor(readonly service: RequestService) {}

  getPersonalCalendarUser$(userId: number) {
    return this.service
      .fetch$<{ personalCalendarUserId?: number | string }>({ url: personalCalendarPaths.getUser, body: { userId } })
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
