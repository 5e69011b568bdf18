import isEqual from 'fast-deep-equal';
import { dayjs } from '@/common/dates/dayjs';
import { fieldsOf, getAppointmentTimes, prepareSavingData } from '@/feature/schedule/appointments/repeats';
import type {
  Appointment,
  AppointmentAttendee,
  AppointmentFields,
  AppointmentFormOptions,
  AppointmentType,
  AppointmentUpdate,
} from '@/feature/schedule/appointments/types';
import { RepeatKind, type RepeatOptionsRecord } from '@/feature/schedule/calendar/types';
import type { FormEdit } from '@/ui/form/useEditor';
import { defaultDatePicker } from '@/ui/pickers/repeat/DatePickerContext';

/** Identifies an attendee. Name and picture aren't part of the form, so that a new picture doesn't count as a change. */
export type Client = Pick<AppointmentAttendee, 'userID' | 'externalID'>;
export type AppointmentForm = AppointmentFormOptions & { clients: Client[]; notes: string };

const DEFAULT_DURATION = 30;
export const durationOf = (type?: AppointmentType) => type?.duration || DEFAULT_DURATION;

/** True if the appointment type needs no location. */
export const isRemote = ({ actionInfo }: Pick<AppointmentType, 'actionInfo'> = {}) =>
  Boolean(actionInfo?.isVideoCall || actionInfo?.isPhoneCall);

type Beginning = { type?: AppointmentType; startTime: string; locationID?: number; clientID?: number };
export const beginForm = ({ type, startTime, locationID = 0, clientID }: Beginning): AppointmentForm => ({
  appointmentTypeID: type?.appointmentTypeID,
  locationID: locationID || null,
  startTime,
  duration: durationOf(type),
  repeat: defaultDatePicker.options,
  clients: clientID ? [{ userID: clientID }] : [],
  notes: '',
});

/**
 * Converts an appointment into the values of the form. Uses the appointment's own duration, which can differ from that of its
 * type.
 */
export const formOf = (appointment: Appointment): AppointmentForm => {
  const { startDate, endDate, locationID = null, notes = '', attendents = [] } = fieldsOf(appointment);
  return {
    appointmentTypeID: appointment.appointmentType?.appointmentTypeID,
    locationID,
    startTime: startDate,
    duration: dayjs(endDate).diff(startDate, 'minute'),
    repeat: defaultDatePicker.options,
    clients: attendents,
    notes,
  };
};

/** Makes a newly selected repeat start on the day of the appointment. */
export const beginRepeat = (repeat: RepeatOptionsRecord, startTime: string): RepeatOptionsRecord => {
  const day = dayjs(startTime);
  switch (repeat.repeat) {
    case RepeatKind.Weekly:
      return { ...repeat, repeatOn: [day.day()] };
    case RepeatKind.MonthlyOnDay:
      return { ...repeat, every: day.date() - 1 };
    case RepeatKind.MonthlyOnWeekday:
      return { ...repeat, every: day.day() };
    default:
      return repeat;
  }
};

/**
 * Updates the repeat after the trainer has moved the appointment to another day. If the trainer has chosen the days of the
 * repeat, they don't change.
 */
export const moveRepeat = (repeat: RepeatOptionsRecord, from: string, to: string) =>
  isEqual(repeat, beginRepeat(repeat, from)) ? beginRepeat(repeat, to) : repeat;

/** Converts the form into the data of a new appointment or series. */
export const toSavingData = ({ clients, notes, ...options }: AppointmentForm, type?: AppointmentType) =>
  prepareSavingData({
    options,
    clients,
    notes,
    actionInfo: { isVideoCall: type?.actionInfo?.isVideoCall ?? false },
    isVirtual: isRemote(type),
  });

const toFields = (form: AppointmentForm): AppointmentFields => ({
  ...getAppointmentTimes(form),
  locationID: form.locationID,
  notes: form.notes,
  attendents: form.clients,
});

/**
 * Converts the form into an update. It includes the values that the trainer has `seen`, so that only changed fields are sent.
 */
export const toUpdate = (
  { values, seen }: Pick<FormEdit<AppointmentForm>, 'values' | 'seen'>,
  appointment: Appointment,
): AppointmentUpdate => ({
  ...toSavingData({ ...values, repeat: defaultDatePicker.options }, appointment.appointmentType).data,
  actionInfo: appointment.actionInfo,
  ...getAppointmentTimes(values),
  id: appointment.id,
  seen: toFields(seen),
});
