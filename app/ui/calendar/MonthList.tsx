import { StyleSheet, useWindowDimensions } from 'react-native';
import CalendarList, { type CalendarListProps } from 'react-native-calendars/src/calendar-list';
import { colorTable } from '@/common/theme/colorTable';
import { MonthDay, OfferedDay } from '@/ui/calendar/MonthDay';
import { BreakPoint } from '@/ui/screen/screenSize';

export type MonthListProps = CalendarListProps & {
  /** Allows only the days in `markedDates` to be selected. The other days are grey. */
  disableSelect?: boolean;
};

/** Names of font families. Today's number is bold. */
type Fonts = { regular: string; bold: string; month: string };

const { dark, datePickerDisable, white } = colorTable.colors;

const buildTheme = (fonts: Fonts, disableSelect?: boolean) => ({
  textDisabledColor: datePickerDisable,
  // Without this, the list on phones is as high as all its months, and pushes the content below it off the screen.
  'stylesheet.calendar-list.main': { flatListContainer: { flex: 1 } },
  'stylesheet.day.period': {
    base: { width: 32, height: 32, alignItems: 'center', overflow: 'hidden' },
    // The absolute position keeps the number in place, although marked days have padding.
    text: {
      position: 'absolute',
      top: 7,
      fontSize: 15,
      color: disableSelect ? datePickerDisable : dark,
      fontFamily: fonts.regular,
    },
    todayText: { fontFamily: fonts.bold },
    fillers: { position: 'absolute', left: 0, right: 0, height: 32, flexDirection: 'row' },
    leftFiller: { flex: 1, height: 32, backgroundColor: white },
    rightFiller: { flex: 1, height: 32, backgroundColor: white },
  },
  'stylesheet.calendar.header': {
    header: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 6, paddingHorizontal: 10 },
    monthText: { margin: 10, fontSize: 17, color: dark, fontFamily: fonts.month },
    week: { flexDirection: 'row', justifyContent: 'space-around', marginTop: 7 },
    dayHeader: {
      width: 32,
      marginTop: 2,
      marginBottom: 7,
      textAlign: 'center',
      color: dark,
      fontFamily: fonts.regular,
    },
  },
});

/** A scrolling list of months, with Monday as the first day of the week. On large screens it is centred. */
export const MonthList = ({ fonts, disableSelect, dayComponent, ...rest }: MonthListProps & { fonts: Fonts }) => {
  const { width } = useWindowDimensions();
  return (
    <CalendarList
      // The library reads the theme only when the list is mounted. So a change of `disableSelect` mounts a new list.
      key={String(disableSelect)}
      contentContainerStyle={styles.months}
      dayComponent={dayComponent ?? (disableSelect ? OfferedDay : MonthDay)}
      markingType="period"
      testID="calendar"
      theme={buildTheme(fonts, disableSelect)}
      {...rest}
      calendarWidth={Math.min(width, BreakPoint.LG)}
      firstDay={1}
    />
  );
};

const styles = StyleSheet.create({ months: { alignItems: 'center' } });
