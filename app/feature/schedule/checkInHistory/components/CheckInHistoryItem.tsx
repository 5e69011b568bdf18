import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { formatDate, formatTime } from '@/feature/schedule/checkInHistory/ranges';
import type { CheckIn } from '@/feature/schedule/checkInHistory/types';
import { H5, Sp } from '@/ui/text/Typography';

/** A row with the date, time and place of a check-in. */
export const CheckInHistoryItem = ({ checkinDateTimeUtc, location }: CheckIn) => {
  const date = formatDate(checkinDateTimeUtc);
  const time = formatTime(checkinDateTimeUtc);
  if (useFeatureFlags().allowTotalRedesign) {
    return (
      <View style={styles.row}>
        <View style={styles.when}>
          <H5>{date}</H5>
          <Sp>{time}</Sp>
        </View>
        <Sp style={[styles.half, styles.place]}>{location}</Sp>
      </View>
    );
  }
  return (
    <View style={styles.row}>
      <View style={[styles.half, styles.line]}>
        <Sp>{date}</Sp>
        <Sp style={styles.gray}>{time}</Sp>
      </View>
      <Sp style={[styles.half, styles.gray, styles.right]}>{location}</Sp>
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 52,
    paddingVertical: 12,
    paddingHorizontal: 16,
  },
  when: { width: 120, gap: 2 },
  half: { flex: 1 },
  place: { fontSize: 17 },
  line: { flexDirection: 'row', justifyContent: 'space-between' },
  gray: { color: colorTable.colors.grayText },
  right: { textAlign: 'right' },
});
