/*
 * Shows the club screens' calendar picker in two catalogue entries, one per mode. The days are
 * counted from today, so the examples stay current.
 */
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { XolCalendarPicker } from '@/ui/calendar/reimagine/XolCalendarPicker';
import { Stage } from '@/ui/calendar/Stage';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';

const inDays = (count: number) => getAPIFormattedDate(dayjs().add(count, 'day'));

/**
 * From -89 to 0 is a span of 90 days, counting both ends.
 */
const Range = () => (
  <Stage>
    {(picker) => (
      <XolCalendarPicker
        {...picker}
        endDate={inDays(0)}
        maxDate={new Date()}
        minDate={inDays(-89)}
        mode="range"
        startDate={inDays(-12)}
      />
    )}
  </Stage>
);

/**
 * Days 0 to 2 form one band, and day 5 stands alone.
 */
const Several = () => (
  <Stage>
    {(picker) => (
      <XolCalendarPicker
        {...picker}
        dates={[0, 1, 2, 5].map(inDays)}
        disabledDates={[7, 8].map(inDays)}
        enableRepeat
        mode="pick"
      />
    )}
  </Stage>
);

export const entries: CatalogueEntry[] = [
  { title: 'A range', Component: Range },
  { title: 'Several days', Component: Several },
];
