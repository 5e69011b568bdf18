import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { cutToHundredths } from '@/common/units/rounding';
import { strings } from '@/core/strings/strings';
import type { Habit } from '@/feature/progress/habits/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = Partial<Pick<Habit, 'currentStreak' | 'longestStreak' | 'completion'>> & { isPast?: boolean };

const texts = strings.habit.list;

const Column = ({ header, value, unit }: { header: string; value: number | string; unit: string }) => (
  <View style={styles.column}>
    <AnimatedLabel style={styles.header}>{header}</AnimatedLabel>
    <AnimatedLabel style={styles.value}>
      {value}
      <AnimatedLabel style={styles.unit}>{unit}</AnimatedLabel>
    </AnimatedLabel>
  </View>
);

const inDays = (days: number) => ({ value: days || '-', unit: texts.unit(days) });

/** The habit's streaks. Hidden until there is one. */
export const StreakInfo = ({ currentStreak = 0, longestStreak = 0, completion = 0, isPast = false }: Props) => {
  if (!longestStreak && !isPast) return null;
  const first = isPast
    ? { header: texts.completion, value: Math.round(cutToHundredths(completion) * 100), unit: ' %' }
    : { header: texts.current, ...inDays(currentStreak) };
  return (
    <View style={styles.row}>
      <Column {...first} />
      <Column header={texts.longest} {...inDays(longestStreak)} />
    </View>
  );
};

const { dark, gray, listSeparatorColor } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingTop: 12, borderTopWidth: 1, borderTopColor: listSeparatorColor },
  column: { flex: 1, gap: 2 },
  header: { fontSize: 13, color: gray },
  value: { fontSize: 20, color: dark },
  unit: { fontSize: 13, color: gray },
});
