import { DisplayTimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { strings } from '@/core/strings/strings';
import type { ClubDay, ClubWorkDay } from '@/feature/schedule/club/types';

const weekDays = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'];

/** `today` is the local day in the format "YYYY-MM-DD". */
const getTodayHours = (days: ClubDay[], today: string) =>
  days.find(({ weekDay }) => weekDay.toLowerCase() === weekDays[dayjs(today).day()]);

const format = (time: string) => dayjs(time, ['HH:mm:ss', 'HH:mm']).format(DisplayTimeFormat);

/** Returns the formatted opening hours, or `undefined` if they aren't known. */
const getFormattedHours = ({ openTime, closeTime }: ClubDay) =>
  openTime && closeTime ? { openAt: format(openTime), closeAt: format(closeTime) } : undefined;

const describe = (day: ClubDay) => {
  if (day.isClose) return strings.moreMenu.closed;
  const hours = getFormattedHours(day);
  return hours ? `${hours.openAt} - ${hours.closeAt}` : '-';
};

/** Returns the days of the week with their hours as text, starting with today. */
export const formatHours = (days: ClubDay[], today: string): ClubWorkDay[] => {
  const { weekDay } = getTodayHours(days, today) ?? {};
  const first = days.findIndex((day) => day.weekDay === weekDay);
  const week = first > 0 ? [...days.slice(first), ...days.slice(0, first)] : days;
  return week.map((day) => ({ ...day, hours: describe(day) }));
};
