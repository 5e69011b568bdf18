/*
 * Shows a month calendar in a dialog that slides up, and reports the pressed day to the parent.
 * The library's `Calendar` does the month arithmetic, while the header and the days are drawn by
 * our own components. On each render, the selected and highlighted days and the theme's accent
 * colour become one map of styles by date, which the calendar passes on to `PickableDay`. The
 * dialog keeps no state of its own: the parent controls both its visibility and the selected days.
 */
import { StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import Calendar from 'react-native-calendars/src/calendar';
import type { CalendarHeaderProps } from 'react-native-calendars/src/calendar/header';
import type { DateData, MarkedDates } from 'react-native-calendars/src/types';
import { SafeAreaView } from 'react-native-safe-area-context';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { changeOpacity } from '@/common/theme/colorUtils';
import { FONT_FAMILIES } from '@/common/theme/fonts';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { MonthNavigation } from '@/ui/calendar/dayStrip/MonthNavigation';
import { PickableDay } from '@/ui/calendar/dayStrip/PickableDay';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonPrimaryBackgroundColor, getReadable } from '@/ui/navbar/themeColorGetters';
import { SlideUpModal } from '@/ui/pickers/SlideUpModal';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  visible: boolean;
  /** The selected days. The calendar opens on the first of them. */
  dates?: readonly string[];
  /** Other days to highlight. */
  markedDates?: readonly string[];
  /** The first day that can be selected. */
  minDate?: Date;
  /** The last day that can be selected. */
  maxDate?: Date;
  /** Called with the pressed day. The dialog stays open until the parent hides it. */
  selectedDates: (day: DateData) => void;
  onClose: () => void;
};

const { black, black2, calendarWeekDaysColor, datePickerDisable, white } = colorTable.colors;
const { regular, bold } = FONT_FAMILIES.mulish;

/**
 * Builds the look of each special day, keyed by "YYYY-MM-DD". Later spreads replace earlier ones,
 * so the order of the three groups decides which look a day gets when it belongs to several. If
 * the first selected day is today, the filled look of today replaces the border.
 */
const buildMarkedDates = (dates: readonly string[], markedDates: readonly string[], accent: string): MarkedDates => {
  // Undefined for an empty list. The spread below then adds nothing, and no day is labelled as
  // selected.
  const [opening] = dates;
  const today = getCurrentDate();
  // Selected days are left out here, because this group is spread last and would replace the
  // border. With 17 selected and 17 and 18 marked, only 18 remains.
  const others = markedDates.filter((day) => !dates.includes(day));
  // Compares with `opening` itself, so today keeps the "selected" label even when its filled look
  // replaces the border. The radius of 20 is more than half of the 32-point box, which makes it a
  // circle.
  const look = (day: string, container: ViewStyle, text: TextStyle) => ({
    accessibilityLabel: day === opening ? 'selected' : undefined,
    customStyles: { container: { borderRadius: 20, ...container }, text },
  });
  return {
    ...(opening && {
      // The margin is smaller than on other days, because the border already moves the number down.
      [opening]: look(opening, { borderWidth: 2, borderColor: accent }, { marginTop: 5 }),
    }),
    [today]: look(today, { backgroundColor: accent }, { fontFamily: bold, color: getReadable(accent, white, black2) }),
    ...Object.fromEntries(
      others.map((day) => [day, look(day, {}, { fontFamily: bold, color: getReadable(white, accent, black2) })]),
    ),
  };
};

/**
 * Must stay outside the component's styles, because the library looks up these keys by name. A
 * usual day has a top margin of 7. The selected day reaches the same height with its border of 2
 * and margin of 5. `PickableDay` repeats these sizes for disabled days, so change both together.
 */
const theme = {
  textDisabledColor: datePickerDisable,
  'stylesheet.day.basic': {
    base: { width: 32, height: 32, alignItems: 'center' },
    text: { marginTop: 7, fontSize: 14, fontFamily: regular, color: black2 },
    todayText: { fontFamily: bold },
  },
};

/** Replaces the library's header, because its arrows have no names for screen readers. */
const MonthHeader = ({ month, addMonth }: CalendarHeaderProps) => (
  <>
    <MonthNavigation onMove={(months) => addMonth?.(months)} title={month?.toString('MMMM yyyy') ?? ''} />
    <View style={styles.week}>
      {strings.datePicker.weekdays.map((day) => (
        <AnimatedLabel key={day} style={styles.weekday}>
          {day}
        </AnimatedLabel>
      ))}
    </View>
  </>
);

/** A dialog that shows a month to select a day from. */
export const DatePickerModal = ({
  visible,
  dates = [],
  markedDates = [],
  minDate,
  maxDate,
  selectedDates,
  onClose,
}: Props) => {
  const accent = getButtonPrimaryBackgroundColor(useTheme());
  // Without a selected day, the calendar opens on the current month. A missing limit stays
  // undefined and so sets no bound. The week starts on Monday (`firstDay` is 1), and the header
  // prints the weekday names in the order given, so that list must start on Monday too.
  return (
    <SlideUpModal
      maxWidth={512}
      onClose={onClose}
      shadeStyle={styles.shade}
      shadeTestID={getTestID(TEST_ID.CALENDAR_NEW.CLOSE_MODAL)}
      visible={visible}
    >
      <SafeAreaView edges={['bottom']}>
        <Calendar
          customHeader={MonthHeader}
          current={dates[0] ?? getCurrentDate()}
          dayComponent={PickableDay}
          firstDay={1}
          hideExtraDays
          markedDates={buildMarkedDates(dates, markedDates, accent)}
          markingType="custom"
          maxDate={maxDate && getAPIFormattedDate(maxDate)}
          minDate={minDate && getAPIFormattedDate(minDate)}
          onDayPress={selectedDates}
          style={styles.calendar}
          testID="calendar"
          theme={theme}
        />
      </SafeAreaView>
    </SlideUpModal>
  );
};

/**
 * The weekday names are as wide as a day, 32, so that they line up with the columns below.
 */
const styles = StyleSheet.create({
  shade: { backgroundColor: changeOpacity(colors.black, 0.25) },
  calendar: {
    margin: 16,
    paddingBottom: 10,
    borderRadius: 10,
    shadowColor: black,
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.25,
    shadowRadius: 3.84,
    elevation: 5,
  },
  week: { flexDirection: 'row', justifyContent: 'space-around' },
  weekday: {
    width: 32,
    marginBottom: 7,
    fontSize: 13,
    textAlign: 'center',
    textTransform: 'uppercase',
    color: calendarWeekDaysColor,
  },
});
