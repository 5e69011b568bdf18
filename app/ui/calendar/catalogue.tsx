/*
 * Sets up samples of `CalendarPicker`, one or more for each mode used here, and exports them as a
 * titled list. Each sample renders inside `Stage`, which hands the shared picker props to a render
 * function. The props written after `{...picker}` win over those from the stage, so their order
 * matters. Every date is worked out from the current day during rendering, so the samples don't go
 * stale.
 */
import { useState } from 'react';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { Stage } from '@/ui/calendar/Stage';
import type { CatalogueEntry } from '@/ui/kit/catalogue/types';
import { DatePickerContext, defaultDatePicker } from '@/ui/pickers/repeat/DatePickerContext';

/**
 * Zero gives today and a negative count gives a past day. It takes only one parameter, so
 * `map(inDays)` is fine although `map` also passes the index.
 */
const inDays = (count: number) => getAPIFormattedDate(dayjs().add(count, 'day'));
const { add, move, pick, range, select } = DATE_PICKER_MODE;

const WithRepeats = () => {
  const [options, saveRepeatOptions] = useState(defaultDatePicker.options);
  return (
    <DatePickerContext value={{ options, saveRepeatOptions }}>
      <Stage>{(picker) => <CalendarPicker {...picker} dates={[inDays(0)]} enableRepeat mode={pick} />}</Stage>
    </DatePickerContext>
  );
};

const Several = () => (
  <Stage>
    {(picker) => (
      <CalendarPicker
        {...picker}
        dates={[0, 1, 2, 5].map(inDays)}
        disabledDates={[7, 8].map(inDays)}
        mode={pick}
        requireDate={false}
      />
    )}
  </Stage>
);

const Offered = () => (
  <Stage>{(picker) => <CalendarPicker {...picker} markedDates={[1, 3, 4, 8, 10].map(inDays)} mode={add} />}</Stage>
);

const One = () => (
  <Stage>
    {(picker) => <CalendarPicker {...picker} dates={[inDays(0)]} markedDates={[1, 3, 4].map(inDays)} mode={select} />}
  </Stage>
);

/**
 * Both ends count: -89 to 0 allows 90 days, and -9 to 0 selects ten of them.
 */
const Range = () => (
  <Stage>
    {(picker) => (
      <CalendarPicker
        {...picker}
        endDate={inDays(0)}
        maxDate={inDays(0)}
        minDate={inDays(-89)}
        mode={range}
        startDate={inDays(-9)}
      />
    )}
  </Stage>
);

const ShortRange = () => (
  <Stage>
    {(picker) => <CalendarPicker {...picker} maxDate="" maxRangeDays={30} minDate="" mode={range} subtitle={false} />}
  </Stage>
);

/**
 * Takes `onDatesPicked` out of the stage's props, so that the picker doesn't receive it.
 */
const Move = () => (
  <Stage>
    {({ onDatesPicked: _, ...picker }) => (
      <CalendarPicker {...picker} itemToMove={{ type: 'cardio', id: 15, date: inDays(2) }} mode={move} />
    )}
  </Stage>
);

export const entries: CatalogueEntry[] = [
  { title: 'Days with repeats', Component: WithRepeats },
  { title: 'Several days', Component: Several },
  { title: 'Days on offer', Component: Offered },
  { title: 'One day', Component: One },
  { title: 'A range', Component: Range },
  { title: 'A range of 30 days at most', Component: ShortRange },
  { title: 'Another day for an item', Component: Move },
];
