/*
 * Shows when a class starts and, below that, how long it takes.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { getClassDuration, getClassStartTime } from '@/feature/schedule/classes/times';
import { Cp, H6 } from '@/ui/text/Typography';

/** Both times are local. */
type Props = { startDate: string; endDate: string };

export const ClassTimeAndDuration = ({ startDate, endDate }: Props) => (
  <View style={styles.column}>
    <H6>{getClassStartTime(startDate)}</H6>
    <Cp style={styles.duration}>{getClassDuration(startDate, endDate)}</Cp>
  </View>
);

/**
 * The fixed width makes the titles next to this column start at the same position in each row.
 */
const styles = StyleSheet.create({
  column: { width: 76 },
  duration: { marginTop: 2, color: colorTable.colors.grayText },
});
