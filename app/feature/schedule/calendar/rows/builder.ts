import { type DateValue, DisplayDayMonthFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { enumerateDaysBetweenDates, getCurrentDate } from '@/common/dates/timeHelpers';
import type { UnitsRecord } from '@/common/units/types';
import { DEFAULT_UNITS } from '@/common/units/units';
import { kindOf } from '@/feature/schedule/calendar/kinds';
import { getDateRange } from '@/feature/schedule/calendar/range';
import { calendarTextBuilder } from '@/feature/schedule/calendar/rows/texts';
import type { CalendarRow, HeaderRow, ItemRow, RowOption } from '@/feature/schedule/calendar/rows/types';
import type { CalendarDay, CalendarItem } from '@/feature/schedule/calendar/types';

/**
 * Tells whether a row shows the button that marks its item as done, and whether this button is disabled. It is disabled on
 * future days.
 */
export const getCompleteOptions = (
  { type, status }: Pick<CalendarItem, 'type' | 'status'>,
  day: DateValue,
  endOfToday: DateValue,
): Required<RowOption> => ({
  visible: status === 'scheduled' && Boolean(kindOf(type)?.complete),
  disabled: dayjs(day).isAfter(endOfToday),
});

const buildHeader = (date: string, today: string): HeaderRow => {
  const day = dayjs(date);
  return {
    id: day.format('YYYYMMDD'),
    type: 'header',
    buttonDate: day.format(DisplayDayMonthFormat),
    day: day.format('dddd'),
    isToday: date === today,
    isMonday: day.day() === 1,
    date,
    empty: true,
  };
};

/** Items without a sort number come last. */
const bySort = ({ sort: one = Number.MAX_VALUE }: CalendarItem, { sort: other = Number.MAX_VALUE }: CalendarItem) =>
  one - other;

type Calendar = {
  days?: readonly CalendarDay[];
  startDate?: string;
  endDate?: string;
  /** The end of the current day. */
  today?: DateValue;
  units?: UnitsRecord;
};

/** Creates a function that converts a calendar into the rows of its list: each day of the range, followed by its items. */
export const createCalendarBuilder = () => {
  let cachedOn = '';
  let headers = new Map<string, HeaderRow>();

  const getHeader = (date: string) => {
    const header = headers.get(date) ?? buildHeader(date, cachedOn);
    headers.set(date, header);
    return header;
  };

  return ({ days = [], startDate, endDate, today = dayjs().endOf('day'), units = DEFAULT_UNITS }: Calendar) => {
    const now = getCurrentDate();
    if (cachedOn !== now) {
      cachedOn = now;
      headers = new Map();
    }
    const itemsOf = new Map(days.filter(({ items }) => items.length).map(({ date, items }) => [date, items]));
    const range = getDateRange();

    return enumerateDaysBetweenDates(startDate || range.startDate, endDate || range.endDate).flatMap(
      (date): CalendarRow[] => {
        const items = (itemsOf.get(date) ?? []).filter(({ type }) => kindOf(type));
        const rows = items.sort(bySort).map(
          (item, index): ItemRow => ({
            ...item,
            id: String(item.id),
            date,
            title: calendarTextBuilder.title(item),
            titleStar: item.fromProgram ? '★' : '',
            subtitle: calendarTextBuilder.subtitle(item, units),
            showDivider: index < items.length - 1,
            completeOptions: getCompleteOptions(item, date, today),
          }),
        );
        return [{ ...getHeader(date), empty: !rows.length }, ...rows];
      },
    );
  };
};

/** Updates which days are marked as empty after an item was dragged to another day. */
export const updateHeaderItems = (rows: readonly CalendarRow[]) =>
  rows.map((row, index) =>
    row.type === 'header' ? { ...row, empty: (rows[index + 1]?.type ?? 'header') === 'header' } : { ...row },
  );
