import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type DateValue, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { daysBetween, enumerateDaysBetweenDates, getCurrentDate } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { LinkButton } from '@/ui/buttons/LinkButton';
import { CalendarPage, type ClosePicker } from '@/ui/calendar/CalendarPage';
import { type CalendarLook, commonLook } from '@/ui/calendar/look';
import type { MonthListProps } from '@/ui/calendar/MonthList';
import { buildMarkedDates } from '@/ui/calendar/marking';
import { Subtitle } from '@/ui/calendar/Subtitle';

export type RangePickerProps = {
  /** The first day of the range when the picker opens, such as "2025-03-10". */
  startDate?: string;
  /** The last day of the range when the picker opens. */
  endDate?: string;
  /** The first day that can be selected when the picker opens. */
  minDate?: DateValue;
  /** The last day that can be selected when the picker opens. */
  maxDate?: DateValue;
  /** How many days may follow the first day of the range. */
  maxRangeDays?: number;
  title?: string;
  selectButton?: string;
  subtitle?: boolean;
  /** Replaces the default subtitle. */
  subTitleText?: string;
  closePickerOnNext?: boolean;
  /** Opens on the current month, even if days in another month are selected. */
  openCurrentDate?: boolean;
  dayComponent?: MonthListProps['dayComponent'];
  requireDate?: boolean;
  /** Called with every day of the range. */
  onDatesPicked: (days: string[]) => void;
};

const addDays = (day: string, count: number) => getAPIFormattedDate(dayjs(day).add(count, 'day'));
const toDay = (date?: DateValue) => (date ? getAPIFormattedDate(date) : undefined);

/** Selects a range of days. The first tap selects a day, the second one extends the range, and the third one clears it. */
export const RangePicker = ({
  startDate,
  endDate,
  minDate,
  maxDate,
  maxRangeDays,
  title,
  selectButton = strings.rangePicker.apply,
  subtitle = true,
  subTitleText,
  closePickerOnNext = true,
  openCurrentDate = false,
  dayComponent,
  requireDate = true,
  onDatesPicked,
  onCancel,
  look: { List, headerStyle, pickedColor, pickedTextColor } = commonLook,
}: RangePickerProps & { onCancel: ClosePicker; look?: CalendarLook }) => {
  const [range, setRange] = useState({ start: startDate, end: endDate });
  const [limits, setLimits] = useState({ minDate: toDay(minDate), maxDate: toDay(maxDate) });
  const { start, end } = range;
  const days = useMemo(() => (start && end ? enumerateDaysBetweenDates(start, end) : []), [start, end]);
  const markedDates = useMemo(
    () => buildMarkedDates(days, pickedColor, pickedTextColor),
    [days, pickedColor, pickedTextColor],
  );
  const [current] = useState((!openCurrentDate && days[0]) || getCurrentDate());

  const limitTo = (first: string, length = maxRangeDays) => {
    if (maxRangeDays && length) setLimits({ minDate: first, maxDate: addDays(first, length) });
  };
  const limitToYear = () => limitTo(getCurrentDate(), 364);

  const pressDay = (day: string) => {
    if (!start && !end) {
      setRange({ start: day, end: day });
      limitTo(day);
    } else if (!start || start !== end) {
      setRange({ start: undefined, end: undefined });
      limitToYear();
    } else if (start < day) {
      setRange({ start, end: day });
      limitToYear();
    } else {
      setRange({ start: day, end });
      limitTo(day);
    }
  };

  const reset = () => setRange({ start: getCurrentDate(), end: addDays(getCurrentDate(), 6) });

  const select = () => {
    onDatesPicked(days);
    if (closePickerOnNext) onCancel({ isSaved: false });
  };

  const span = minDate && maxDate ? Math.abs(daysBetween(minDate, maxDate)) : 0;
  return (
    <CalendarPage
      canConfirm={days.length > 0 || !requireDate}
      cancelText={strings.rangePicker.cancel}
      confirmText={selectButton}
      headerStyle={headerStyle}
      onCancel={onCancel}
      onConfirm={select}
      title={title || strings.rangePicker.title}
    >
      {subtitle && <Subtitle text={subTitleText || strings.rangePicker.subheader(span + 1)} />}
      <List
        {...limits}
        current={current}
        dayComponent={dayComponent}
        markedDates={markedDates}
        onDayPress={({ dateString }) => pressDay(dateString)}
      />
      {!!maxRangeDays && (
        <View style={styles.reset}>
          <LinkButton
            linkColors={{ textColor: colorTable.colors.lightBlue }}
            onPress={reset}
            text={strings.rangePicker.reset}
          />
        </View>
      )}
    </CalendarPage>
  );
};

const styles = StyleSheet.create({
  reset: {
    height: 48,
    paddingHorizontal: 16,
    alignItems: 'flex-end',
    justifyContent: 'center',
    backgroundColor: colorTable.colors.white,
  },
});
