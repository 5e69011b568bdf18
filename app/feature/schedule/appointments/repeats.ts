import type { Dayjs } from 'dayjs';
import { APIDateTimeFormat, APIFormat, type DateValue } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import {
  type Appointment,
  type AppointmentAttendee,
  type AppointmentFields,
  type AppointmentFormOptions,
  type AppointmentSaveData,
  type AppointmentTimes,
  type RecurrencePattern,
  RepeatFrequencyType,
  RepeatMonthlyEveryType,
  RepeatMonthlyMode,
  type Weekday,
} from '@/feature/schedule/appointments/types';
import { RepeatKind, type RepeatOptionsRecord } from '@/feature/schedule/calendar/types';

/** The index of a weekday is its number: 0 is Sunday. */
const weekdays: Weekday[] = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'];

const { weekly, monthly } = RepeatFrequencyType;
const { onDay, onWeekDay } = RepeatMonthlyMode;
const { first, last } = RepeatMonthlyEveryType;

/** Converts the selected options into a recurrence rule. Returns `undefined` for a single appointment. */
const getPattern = ({
  repeat,
  every,
  repeatOn,
  repeatFor,
  forNext,
}: RepeatOptionsRecord): RecurrencePattern | undefined => {
  const months = forNext + 2;
  switch (repeat) {
    case RepeatKind.Weekly: {
      const weekDays = [...repeatOn].sort().map((day) => weekdays[day]);
      return { frequency: weekly, duration: repeatFor + 1, repeatWeekly: { every: every + 1, weekDays } };
    }
    case RepeatKind.MonthlyOnDay:
      return { frequency: monthly, duration: months, repeatMonthly: { mode: onDay, onDay: every + 1 } };
    case RepeatKind.MonthlyOnWeekday: {
      const weekDay = weekdays[every % 7];
      const repeatMonthly = { mode: onWeekDay, every: every < 7 ? first : last, weekDay };
      return { frequency: monthly, duration: months, repeatMonthly };
    }
    default:
      return undefined;
  }
};

const count = (length: number) => Array.from({ length: Math.max(0, length) }, (_, index) => index);

/** Returns the day of a monthly rule, or `undefined` if the month doesn't have this day. */
const dayOfMonth = (month: Dayjs, rule: Extract<RecurrencePattern, { frequency: 'monthly' }>['repeatMonthly']) => {
  if (rule.mode === onDay) return rule.onDay <= month.daysInMonth() ? month.date(rule.onDay) : undefined;
  const weekday = weekdays.indexOf(rule.weekDay);
  if (rule.every === first) return month.add((weekday - month.day() + 7) % 7, 'day');
  const end = month.endOf('month').startOf('day');
  return end.subtract((end.day() - weekday + 7) % 7, 'day');
};

/**
 * Returns the sorted dates of a series. Weeks are counted from the first day: if it is a Wednesday, each week begins
 * on a Wednesday.
 */
export const getRepeatedDates = (pattern: RecurrencePattern, startDate: DateValue) => {
  const start = dayjs(startDate).startOf('day');
  const expand = () => {
    if (pattern.frequency === weekly) {
      const { every, weekDays } = pattern.repeatWeekly;
      const step = Math.max(1, every);
      return count(Math.ceil(pattern.duration / step))
        .flatMap((turn) => count(7).map((day) => start.add(turn * step * 7 + day, 'day')))
        .filter((day) => weekDays.includes(weekdays[day.day()]));
    }
    const end = start.add(pattern.duration, 'month');
    return count(pattern.duration + 1)
      .map((month) => dayOfMonth(start.startOf('month').add(month, 'month'), pattern.repeatMonthly))
      .filter((day) => day !== undefined)
      .filter((day) => !day.isBefore(start) && day.isBefore(end));
  };
  return expand().map((day) => day.format(APIFormat));
};

/**
 * Returns the start and end of an appointment. Uses the time of day of `startTime`, and also its date if no `day` is
 * given.
 */
export const getAppointmentTimes = (
  { startTime, duration }: Pick<AppointmentFormOptions, 'startTime' | 'duration'>,
  day: DateValue = startTime,
): AppointmentTimes => {
  const start = dayjs(`${dayjs(day).format(APIFormat)} ${dayjs(startTime).format('HH:mm')}:00`);
  return {
    startDate: start.format(APIDateTimeFormat),
    endDate: start.add(duration, 'minute').format(APIDateTimeFormat),
  };
};

const idOf = ({ userID, externalID }: AppointmentAttendee) => (userID === undefined ? { externalID } : { userID });

/** Returns the fields that the trainer's form can change, in the format of the request. */
export const fieldsOf = ({
  startDate,
  endDate,
  locationID,
  notes,
  attendents = [],
}: Appointment): AppointmentFields => ({
  startDate,
  endDate,
  locationID,
  notes,
  attendents: attendents.map(idOf),
});

type Form = {
  options: AppointmentFormOptions;
  clients: AppointmentAttendee[];
  notes?: string;
  actionInfo?: AppointmentSaveData['data']['actionInfo'];
  /** True if the appointment has no place. */
  isVirtual?: boolean;
};

/** Converts the trainer's form into the data of the request. */
export const prepareSavingData = ({
  options,
  clients,
  notes,
  actionInfo,
  isVirtual = false,
}: Form): AppointmentSaveData => {
  const pattern = getPattern(options.repeat);
  const dates = pattern
    ? getRepeatedDates(pattern, options.startTime).map((day) => getAppointmentTimes(options, day))
    : [];
  return {
    data: {
      appointmentTypeID: options.appointmentTypeID,
      locationID: isVirtual ? null : options.locationID,
      notes,
      attendents: clients.map(idOf),
      actionInfo,
      ...(pattern && { isRecurring: true }),
    },
    dates,
    ...(pattern && { recurrencePattern: { ...pattern, totalCount: dates.length } }),
  };
};
