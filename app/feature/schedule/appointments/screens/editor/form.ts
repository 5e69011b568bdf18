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
import type { Edit } from '@/ui/form/useEditor';
import { defaultDatePicker } from '@/ui/pickers/repeat/DatePickerContext';

/** Who takes part. What else is known of them is looked up, so that a new picture is no change. */
export type Client = Pick<AppointmentAttendee, 'userID' | 'externalID'>;
export type AppointmentForm = AppointmentFormOptions & { clients: Client[]; notes: string };

const DEFAULT_DURATION = 30;
export const durationOf = (type?: AppointmentType) => type?.duration || DEFAULT_DURATION;

/** Nobody has to go anywhere for it. */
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

/** It keeps the length that it has, whatever its type says. */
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

/** A repeat that has just been chosen begins with the day of the appointment. */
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

/** The day that a repeat has begun with goes with the appointment to another one. What the trainer has chosen stays. */
export const moveRepeat = (repeat: RepeatOptionsRecord, from: string, to: string) =>
  isEqual(repeat, beginRepeat(repeat, from)) ? beginRepeat(repeat, to) : repeat;

/** What a new appointment, or a series of them, is made from. */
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

/** The stored appointment as it is to be from now on, and as the trainer has `seen` it. */
export const toUpdate = (
  { values, seen }: Pick<Edit<AppointmentForm>, 'values' | 'seen'>,
  appointment: Appointment,
): AppointmentUpdate => ({
  ...toSavingData({ ...values, repeat: defaultDatePicker.options }, appointment.appointmentType).data,
  actionInfo: appointment.actionInfo,
  ...getAppointmentTimes(values),
  id: appointment.id,
  seen: toFields(seen),
});
