import { getAPIFormattedDate, getFormatDateTime, getFormatTimeOnly } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { strings } from '@/core/strings/strings';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { convertAppointments } from '@/feature/schedule/calendar/days';
import { kindOf } from '@/feature/schedule/calendar/kinds';
import { type CalendarDay, type CalendarItem, CalendarItemType } from '@/feature/schedule/calendar/types';
import { type Reminder as Entry, REMINDER_ACTION } from '@/feature/schedule/reminders/types';
import { notifications } from '@/platform/notifications/notifications';
import { system } from '@/platform/system/system';

const texts = strings.reminders;
const MOST = 100;
/**
 * The maximum number of reminders on an iPhone. iPhones keep only 64 notifications and drop those that were set first, such as
 * the alarm at the end of a rest. The difference leaves room for appointments that are added before the next rebuild.
 */
const MOST_ON_IPHONE = 56;

type Item = Pick<CalendarItem, 'type' | 'status' | 'title'>;

export const createReminderMessage = (items: Item[]) => {
  const lines = items
    .filter(({ status }) => status === 'scheduled')
    .map(({ type, title = '' }) => `\n* ${kindOf(type)?.reminder ?? texts.complete(title)}`);
  if (!lines.length) return { body: '', limit: 0, haveScheduledItem: false };
  const heading = texts.heading(lines.length);
  return { body: heading + lines.join(''), limit: heading.length + lines[0].length, haveScheduledItem: true };
};

const createDayReminder = (date: string, items: CalendarItem[], reminderTime: number): Entry[] => {
  // Set the hour and the minute instead of adding minutes to midnight. That would be an hour off on days when the clocks
  // change.
  const time = dayjs(date)
    .hour(Math.floor(reminderTime / 60))
    .minute(reminderTime % 60);
  const { haveScheduledItem, ...message } = createReminderMessage(items);
  if (!haveScheduledItem || !time.isAfter(dayjs())) return [];
  return [{ ...message, id: String(time.valueOf()), date: time.valueOf(), action: REMINDER_ACTION.CALENDAR }];
};

const createAppointmentReminder = (
  { id, title = '', detail }: CalendarItem<'appointment'>,
  before: number,
): Entry[] => {
  const time = dayjs(detail.startDate).subtract(before, 'minute');
  if (!time.isAfter(dayjs())) return [];
  const heading = texts.appointmentTitle;
  const body = texts.appointment(title, getFormatDateTime(detail.startDate));
  return [
    {
      id: String(id),
      title: heading,
      body,
      date: time.valueOf(),
      limit: heading.length + body.length,
      action: REMINDER_ACTION.APPOINTMENT,
      eventID: id,
    },
  ];
};

const createReminders = (days: CalendarDay[], reminderTime = 0, appointmentReminder = 0) => {
  const today = getAPIFormattedDate();
  const reminders: Entry[] = [];
  for (const { date, items } of days) {
    if (date < today) continue;
    const appointments = items.filter((item) => item.type === CalendarItemType.Appointment);
    const others = items.filter((item) => item.type !== CalendarItemType.Appointment);
    if (reminderTime) reminders.push(...createDayReminder(date, others, reminderTime));
    if (appointmentReminder > 0) {
      reminders.push(...appointments.flatMap((item) => createAppointmentReminder(item, appointmentReminder)));
    }
    if (reminders.length >= MOST) break;
  }
  return reminders.slice(0, MOST);
};

/**
 * Cancels all reminders. Also cancels those that only the phone knows, because the stored list can be empty while reminders are
 * set.
 */
const cancel = async (reminders: Entry[]) => {
  const actions: unknown[] = Object.values(REMINDER_ACTION);
  const scheduled = await notifications.getScheduled();
  const left = scheduled.filter(({ data }) => actions.includes(data.action));
  const ids = new Set([...reminders, ...left].map(({ id }) => id));
  await Promise.allSettled([...ids].map(notifications.cancel));
};

const schedule = ({ id, date, title = texts.title, body, action, limit, eventID }: Entry) => {
  const data = { action, limit, id, ...(eventID !== undefined && { eventID }) };
  return notifications.schedule({ id, title, body, data }, new Date(date));
};

/** Runs the changes one after the other. Otherwise a late cancellation could remove a new reminder with the same id. */
let lastChange: Promise<unknown> = Promise.resolve();
const inTurn = (change: () => Promise<unknown>) => {
  lastChange = lastChange.then(change).catch(() => undefined);
  return lastChange;
};

const removeAllNotifications = (reminders: Entry[]) => inTurn(() => cancel(reminders));

/**
 * Cancels the reminder of one appointment. Used if the calendar can't be reloaded now, because only a reload updates all
 * reminders.
 */
const removeReminder = (appointmentID: number) => inTurn(() => notifications.cancel(String(appointmentID)));

/** Replaces the reminder of an appointment after it was moved. */
const moveReminder = (appointment: Appointment, appointmentReminder?: number) => {
  removeReminder(appointment.id);
  const reminders = createReminders(convertAppointments([appointment], false), 0, appointmentReminder);
  return inTurn(() => Promise.allSettled(reminders.map(schedule)));
};

/** Replaces the old reminders with those for these days. */
const initReminder = (days: CalendarDay[], old: Entry[], reminderTime?: number, appointmentReminder?: number) => {
  const reminders = createReminders(days, reminderTime, appointmentReminder);
  removeAllNotifications(old);
  const kept = system.isIOS ? reminders.slice(0, MOST_ON_IPHONE) : reminders;
  inTurn(() => Promise.allSettled(kept.map(schedule)));
  return reminders;
};

const HOURS = Array.from({ length: 18 }, (_, index) => 5 + index);

/** Returns the options for the time of the daily reminder. */
const remindersTimeConfig = () => [
  { name: texts.off, reminderTime: 0 },
  ...HOURS.map((hour) => ({ name: getFormatTimeOnly(dayjs().hour(hour).minute(0)), reminderTime: hour * 60 })),
];

/** Returns the options for the time between the reminder and the appointment. */
const appointmentRemindersTimeConfig = () => [
  { name: texts.off, appointmentReminder: -1 },
  ...[5, 10, 15, 30].map((minutes) => ({ name: texts.minutesBefore(minutes), appointmentReminder: minutes })),
  ...[1, 2, 4].map((hours) => ({ name: texts.hoursBefore(hours), appointmentReminder: hours * 60 })),
  { name: texts.dayBefore, appointmentReminder: 24 * 60 },
];

export const Reminder = {
  initReminder,
  moveReminder,
  removeReminder,
  removeAllNotifications,
  createReminderMessage,
  remindersTimeConfig,
  appointmentRemindersTimeConfig,
};

declare module '@/core/store/state' {
  interface Services {
    Reminder: typeof Reminder;
  }
}
