/*
 * Turns a list of dated entries into a lookup by date, then draws a month as a wrapping grid from
 * it. Weekday initials, blank cells and days are all cells of one width in the same flex row, so
 * the columns line up only through their number and order. Dates are compared as strings
 * throughout.
 */
import { StyleSheet, View } from 'react-native';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { colorTable } from '@/common/theme/colorTable';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { DAY_OF_WEEKS, dayTitle } from '@/feature/progress/habits/schedule';
import type { HabitMark, HabitMonths } from '@/feature/progress/habits/types';
import { shareOfRow } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * Keyed by date. A date without an entry has no mark, which is shown as not due.
 */
type Marks = Partial<Record<string, HabitMark>>;

/** Returns the habit's status on each day. A day can have several entries: if one of them is tracked, the day is tracked. */
export const marksOf = (items: HabitMonths[string] = []) => {
  // Once a day is tracked, later entries can't replace it; otherwise the last entry wins. Missed,
  // tracked, scheduled gives tracked, while missed, scheduled gives scheduled. Without items the
  // result is an empty object.
  const marks: Marks = {};
  for (const { date, mark } of items) {
    if (marks[date] !== 'tracked') marks[date] = mark;
  }
  return marks;
};

type Props = { startDate: string; marks: Marks };

/**
 * notDue is split off because it stands for the absence of a mark; the remaining names are indexed
 * by mark.
 */
const { notDue, ...markNames } = strings.habit.progress;

/** The calendar of one month, starting on Mondays, with the habit's status on each day. */
export const MonthCalendar = ({ startDate, marks }: Props) => {
  // Any day of the month will do as startDate, since it is moved to the first.
  const first = dayjs(startDate).startOf('month');
  // dayjs counts weekdays from Sunday as 0, so this converts to days since Monday. A month
  // starting on Wednesday gives (3 + 6) % 7 = 2 blanks, on Monday 0 and on Sunday 6.
  const blanks = (first.day() + 6) % 7;
  // add returns a new object, so first stays unchanged. The strings serve as keys into marks and
  // have to match its date format exactly.
  const days = Array.from({ length: first.daysInMonth() }, (_, index) => getAPIFormattedDate(first.add(index, 'day')));
  const today = useAppSelector(getToday);
  return (
    <View style={styles.month}>
      {DAY_OF_WEEKS.map((day) => (
        <View key={day} style={styles.cell}>
          <AnimatedLabel accessibilityLabel={dayTitle(day)} style={styles.weekday}>
            {dayTitle(day).charAt(0)}
          </AnimatedLabel>
        </View>
      ))}
      {DAY_OF_WEEKS.slice(0, blanks).map((day) => (
        <View key={`before ${day}`} style={styles.cell} />
      ))}
      {days.map((date) => {
        const mark = marks[date];
        return (
          <View
            accessibilityLabel={`${dayjs(date).format('MMMM D')}, ${mark ? markNames[mark] : notDue}`}
            accessible
            key={date}
            role="img"
            style={styles.cell}
          >
            <View style={[styles.day, mark && markStyles[mark]]}>
              <AnimatedLabel
                style={[styles.number, date === today && styles.today, mark === 'tracked' && styles.onTracked]}
              >
                {dayjs(date).date()}
              </AnimatedLabel>
            </View>
          </View>
        );
      })}
    </View>
  );
};

const { dark, gray, gray17, green5, lightBlue, lightBlue5, white } = colorTable.colors;

/**
 * These only recolour the circle. Its border is there on unmarked days too, in white, so a mark
 * doesn't change the size.
 */
export const markStyles = StyleSheet.create({
  tracked: { borderColor: green5, backgroundColor: green5 },
  missed: { borderColor: gray17 },
  scheduled: { borderColor: lightBlue, backgroundColor: lightBlue5 },
});

const styles = StyleSheet.create({
  month: { flexDirection: 'row', flexWrap: 'wrap' },
  cell: { width: shareOfRow(DAY_OF_WEEKS.length), height: 46, alignItems: 'center', justifyContent: 'center' },
  weekday: { fontSize: 13, color: gray },
  day: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: 18,
    borderColor: white,
  },
  number: { fontSize: 15, color: dark },
  today: { fontWeight: 'bold' },
  onTracked: { color: white },
});
