import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { goalTileImages } from '@/feature/progress/goals/components/tile/images';
import type { Habit } from '@/feature/progress/habits/types';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = Partial<Pick<Habit, 'currentStreak' | 'longestStreak' | 'streakBroken'>>;

const { gray, lightBlue, orange3, white } = colorTable.colors;
const texts = strings.habit.streakHeader;

const getBand = (current: number, longest: number) => {
  if (current === 0) return { color: gray, text: texts.none };
  if (current === 1) return { color: lightBlue, text: texts.first };
  return { color: lightBlue, text: texts.toGo(longest - current + 1) };
};

/** An encouraging text about the streak, above a habit's tile. */
export const StreakHeader = ({ currentStreak = 0, longestStreak = 0, streakBroken = false }: Props) => {
  const band = streakBroken ? { color: orange3, text: texts.longest } : getBand(currentStreak, longestStreak);
  return (
    <View style={[styles.band, streakBroken && styles.withMedal, { backgroundColor: band.color }]}>
      {streakBroken && <Image source={goalTileImages.longestStreak} style={styles.medal} />}
      <AnimatedLabel style={styles.text}>{band.text}</AnimatedLabel>
    </View>
  );
};

const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 32,
    paddingHorizontal: 8,
    paddingVertical: 6,
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
  },
  withMedal: { paddingHorizontal: 36 },
  medal: { position: 'absolute', left: 12, width: 20, height: 20 },
  text: { fontSize: 14, textAlign: 'center', color: white },
});
