import { StyleSheet, useWindowDimensions } from 'react-native';
import CalendarList, { type CalendarListProps } from 'react-native-calendars/src/calendar-list';
import { colorTable } from '@/common/theme/colorTable';
import { MonthDay, OfferedDay } from '@/ui/calendar/MonthDay';
import { BreakPoint } from '@/ui/screen/screenSize';

export type MonthListProps = CalendarListProps & {
  /** Greys all days but those that have a text colour of their own. */
  disableSelect?: boolean;
};

/** Names of faces. Today's number is in the bold one. */
type Fonts = { regular: string; bold: string; month: string };

const { dark, datePickerDisable, white } = colorTable.colors;

const buildTheme = (fonts: Fonts, disableSelect?: boolean) => ({
  textDisabledColor: datePickerDisable,
  // The library leaves that out on phones, where the months would push away what stands below them.
  'stylesheet.calendar-list.main': { flatListContainer: { flex: 1 } },
  'stylesheet.day.period': {
    base: { width: 32, height: 32, alignItems: 'center', overflow: 'hidden' },
    // Not moved by the padding that marked days have.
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

/** Months below each other, with Monday first. As wide as the window, and on large ones in the middle. */
export const MonthList = ({ fonts, disableSelect, dayComponent, ...rest }: MonthListProps & { fonts: Fonts }) => {
  const { width } = useWindowDimensions();
  return (
    <CalendarList
      // The list reads its theme only once.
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
