import { StyleSheet, View } from 'react-native';
import { DATE_NAME, getDateMoment } from '@/common/dates/dateHelpers';
import { isToday, isYesterday } from '@/common/dates/dayTitles';
import { colorTable } from '@/common/theme/colorTable';
import { getToday } from '@/common/today/selectors';
import { useAppSelector } from '@/core/store/select';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const titleOf = (date: string) => {
  const day = getDateMoment(date, true);
  if (isToday(day)) return DATE_NAME.TODAY;
  return isYesterday(day) ? 'Yesterday' : day.format('D MMM YYYY');
};

/** Stands above the first row of a day. The date is in UTC, the day that of the reader. */
export const DaySeparator = ({ date }: { date: string }) => {
  // A conversation stays open over night, and "Today" stands only above what is of today.
  useAppSelector(getToday);
  return (
    <View style={styles.line}>
      <AnimatedLabel accessibilityRole="header" style={styles.pill}>
        {titleOf(date)}
      </AnimatedLabel>
    </View>
  );
};

const { gray3, lightGray4 } = colorTable.colors;

const styles = StyleSheet.create({
  line: { alignItems: 'center', paddingVertical: 12 },
  pill: {
    paddingHorizontal: 12,
    paddingVertical: 4,
    borderRadius: 12,
    overflow: 'hidden',
    fontSize: 13,
    color: gray3,
    backgroundColor: lightGray4,
  },
});
