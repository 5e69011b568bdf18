import { Portal } from '@gorhom/portal';
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { classFilterActions } from '@/feature/schedule/classes/filter/actions';
import { getRangeBetween } from '@/feature/schedule/classes/filter/ranges';
import { classFilters } from '@/feature/schedule/classes/filter/selectors';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';

/** The maximum number of days after the first day, so that the range is at most two weeks long. */
const LONGEST = 13;
const { openDateRangePickerClassFilterAction, setDateRangeForClassFilterAction } = classFilterActions;
const { dateRangeTitle, dateRangeSubTitle } = strings.findAClassTexts.filter;

/** The calendar in which the user selects the date range of the classic class search. */
export const DateRangeFilter = () => {
  const dispatch = useDispatch();
  const today = useAppSelector(getToday);
  const { startDate, endDate, isOpen } = useAppSelector(classFilters.getClassFiltersState);
  const close = () => dispatch(openDateRangePickerClassFilterAction(false));
  // Close the calendar, so that the next visit doesn't start with it open.
  useEffect(() => () => void dispatch(openDateRangePickerClassFilterAction(false)), [dispatch]);
  const pick = (days: string[]) => {
    const { startDate: first, endDate: last } = getRangeBetween(days[0], days.at(-1) ?? days[0]);
    dispatch(setDateRangeForClassFilterAction(first, last));
  };
  const [start, end] = [startDate, endDate].map((date) => getAPIFormattedDate(date));
  // If only one day is selected, the next press can add an earlier or a later day to make a range.
  const isOneDay = start === end;
  const earliest = getAPIFormattedDate(dayjs(start).subtract(LONGEST, 'day'));
  return (
    <Portal>
      <CalendarPicker
        endDate={end}
        maxDate={dayjs(isOneDay ? start : today).add(isOneDay ? LONGEST : 364, 'day')}
        maxRangeDays={LONGEST}
        minDate={isOneDay && earliest > today ? earliest : today}
        mode={DATE_PICKER_MODE.range}
        onDatesPicked={pick}
        onRequestClose={close}
        startDate={start}
        subTitleText={dateRangeSubTitle}
        title={dateRangeTitle}
        visible={isOpen}
      />
    </Portal>
  );
};
