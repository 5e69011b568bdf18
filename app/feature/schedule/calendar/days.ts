import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { withLocalTimes } from '@/feature/schedule/appointments/dates';
import type { Appointment } from '@/feature/schedule/appointments/types';
import {
  ANY_WORKOUT,
  type CalendarDay,
  type CalendarItem,
  CalendarItemType,
  type CalendarState,
  type ItemKey,
  type LatestItem,
  WORKOUT_KINDS,
} from '@/feature/schedule/calendar/types';

const isWorkout = ({ type }: Pick<CalendarItem, 'type'>) => (WORKOUT_KINDS as string[]).includes(type);

const DAY_LENGTH = 'YYYY-MM-DD'.length;

type AppointmentRow = CalendarItem<'appointment'>;

/**
 * Groups appointments by local day, in order. The server stores an appointment under its day in UTC, which can be the day
 * before or after. `shownDays` has the days of appointments that stay on the day on which the calendar shows them.
 */
export const convertCalendarAppointments = (
  appointments: AppointmentRow[],
  shownDays?: Map<AppointmentRow, string>,
): CalendarDay[] => {
  const days = new Map<string, AppointmentRow[]>();
  for (const appointment of appointments) {
    const date = shownDays?.get(appointment) ?? appointment.detail.startDate.slice(0, DAY_LENGTH);
    const items = days.get(date);
    if (items) items.push(appointment);
    else days.set(date, [appointment]);
  }
  return [...days]
    .map(([date, items]) => ({
      date,
      items: items.sort((one, other) => dayjs(one.detail.startDate).diff(other.detail.startDate, 'minute')),
    }))
    .sort((one, other) => (one.date < other.date ? -1 : 1));
};

/** Converts appointments into the days of a trainer's own calendar. */
export const convertAppointments = (appointments: Appointment[], allowMove: boolean) =>
  convertCalendarAppointments(
    appointments.map(({ id, startDate, endDate, userID, attendents = [], appointmentType, ...appointment }) => ({
      id,
      type: CalendarItemType.Appointment,
      status: 'scheduled',
      title: appointmentType?.name,
      fromProgram: false,
      detail: {
        startDate,
        startDateUtc: appointment.startDateUtc,
        endDate,
        trainerID: userID,
        attendents,
        isGroupAppointment: appointmentType?.isGroupAppointment ?? false,
        allowMove,
        canEdit: true,
        canView: true,
        isVideoCall: appointment.actionInfo?.isVideoCall ?? false,
        appointmentSource: appointment.appointmentSource,
        eventCategory: appointmentType?.eventCategory,
      },
    })),
  );

/** Merges two calendars that are sorted by day. If both have items on a day, those of the first calendar come first. */
export const combineCalendarItems = (first: CalendarDay[] = [], second: CalendarDay[] = []): CalendarDay[] => {
  if (!first.length) return second;
  if (!second.length) return first;
  const days: CalendarDay[] = [];
  let [i, j] = [0, 0];
  while (i < first.length && j < second.length) {
    const [one, other] = [first[i], second[j]];
    days.push(
      one.date === other.date ? { ...one, items: [...one.items, ...other.items] } : one.date < other.date ? one : other,
    );
    if (one.date <= other.date) i += 1;
    if (other.date <= one.date) j += 1;
  }
  return [...days, ...first.slice(i), ...second.slice(j)];
};

/** Changes the times of the appointments on these days, which may move them to another day. */
const withTimes = (days: CalendarDay[], change: (item: AppointmentRow) => AppointmentRow['detail']): CalendarDay[] => {
  const appointments: AppointmentRow[] = [];
  // An appointment that the user has just moved to another day has its old times until the move is saved. It stays on its new day.
  const unchanged = new Map<AppointmentRow, string>();
  const others = days.map((day) => ({
    ...day,
    items: day.items.filter((item) => {
      if (item.type !== CalendarItemType.Appointment) return true;
      const row = item as AppointmentRow;
      const detail = change(row);
      if (detail === row.detail) unchanged.set(row, day.date);
      appointments.push(detail === row.detail ? row : { ...row, detail });
      return false;
    }),
  }));
  if (unchanged.size === appointments.length) return days;
  return combineCalendarItems(convertCalendarAppointments(appointments, unchanged), others);
};

/** Converts the appointments of these days to the phone's time zone. */
export const withLocalAppointments = (days: CalendarDay[]) => withTimes(days, ({ detail }) => withLocalTimes(detail));

/** Returns the dates on which no item that passes the `test` is planned yet. */
export const filterDatesWithExistingActivity = (
  dates: string[],
  calendar: CalendarDay[],
  test: (item: CalendarItem) => boolean,
) => {
  const days = new Map(calendar.map(({ date, items }) => [date, items]));
  return dates.filter((date) => !days.get(date)?.some((item) => item.status === 'scheduled' && test(item)));
};

/**
 * Returns a function that recognizes the item with this type and id. The id can be a string, because screens pass it as one.
 */
export const isItem = (id: number | string, type: string) => (item: Pick<CalendarItem, 'id' | 'type'>) =>
  item.id === Number(id) && (item.type === type || (type === ANY_WORKOUT && isWorkout(item)));

/**
 * Returns the days without the item. Days that didn't contain the item stay identical, so that their rows don't render again.
 */
export const without = (days: CalendarDay[], id: number | string, type: string) => {
  const isRemoved = isItem(id, type);
  return days.map((day) =>
    day.items.some(isRemoved) ? { ...day, items: day.items.filter((item) => !isRemoved(item)) } : day,
  );
};

/** Shows an appointment with its latest time and attendees, or removes an item that has been deleted (`null`). */
export const withItemChange = (days: CalendarDay[], { id, type }: ItemKey, latest: LatestItem | null) => {
  const isChanged = isItem(id, type);
  if (!latest) return without(days, id, type);
  const { startDate } = latest;
  if (!startDate) return days;
  return withTimes(days, ({ detail, ...item }) => {
    if (!isChanged(item)) return detail;
    const { endDate = detail.endDate, attendents = detail.attendents } = latest;
    return { ...detail, startDate, startDateUtc: convertToUtc(startDate), endDate, attendents };
  });
};

export const calendarItem = ({ data }: Pick<CalendarState, 'data'>, date: string, id: number | string, type: string) =>
  data.find((day) => day.date === date)?.items.find(isItem(id, type));
