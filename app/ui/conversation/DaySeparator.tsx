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

/** The title above the first message of a day. `date` is in UTC, but the title uses the device's time zone. */
export const DaySeparator = ({ date }: { date: string }) => {
  // Renders the title again at midnight. Otherwise an open conversation would still say "Today" the next day.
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
