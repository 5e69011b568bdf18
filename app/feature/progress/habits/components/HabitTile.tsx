/*
 * Draws one habit of a list in three variants: current, upcoming and past. Past habits have no
 * band at the top and carry a badge on their icon. The options button lies over the tile as a
 * sibling of the large touchable, so its position has to follow the measured height of the band.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { getFormattedDayMonth } from '@/common/dates/dateHelpers';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { OptionsButton } from '@/feature/progress/goals/components/tile/OptionsButton';
import { Title } from '@/feature/progress/goals/components/tile/Title';
import { goalImages } from '@/feature/progress/goals/images';
import { getHabitByType } from '@/feature/progress/habits/catalogue';
import { StreakHeader } from '@/feature/progress/habits/components/StreakHeader';
import { StreakInfo } from '@/feature/progress/habits/components/StreakInfo';
import { getHabitIcon } from '@/feature/progress/habits/images';
import { displayDays } from '@/feature/progress/habits/schedule';
import type { Habit } from '@/feature/progress/habits/types';
import { Touchable } from '@/ui/buttons/Touchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * The badge is positioned absolutely, partly beyond the icon's right edge, so it doesn't shift the
 * texts beside it.
 */
const Icon = ({ type, isPast = false }: { type: string; isPast?: boolean }) => (
  <View>
    <Image resizeMode="contain" source={getHabitIcon(type)} style={styles.icon} />
    {isPast && <Image source={goalImages.achieved} style={styles.achieved} />}
  </View>
);

type Props = {
  habit: Habit;
  /**
   * Wins over isUpcoming if both are set, as it is tested first.
   */
  isPast?: boolean;
  isUpcoming?: boolean;
  onPress: (habit: Habit) => void;
  onMenuPress: (habit: Habit) => void;
};

const { from, until } = strings.habit.list;
/** The initial height of the coloured band above the habit. A long text needs two lines, so the height is then measured. */
const BAND = 32;

/** A habit in a list, with its schedule and streaks. */
export const HabitTile = ({ habit, isPast = false, isUpcoming = false, onPress, onMenuPress }: Props) => {
  const { type, name, startDate, endDate, repeatDetail } = habit;
  // A habit without a name of its own, or with an empty one, shows the title of its type from the
  // catalogue.
  const title = name || getHabitByType(type).title;
  const start = getFormattedDayMonth(startDate);
  const end = getFormattedDayMonth(endDate);
  // Holds the top of the content, which equals the height of the band above it. A past tile starts
  // at 0 because it has no band. Otherwise the button starts at 32 + 12 = 44; if layout then
  // reports a band of 50, it moves to 62. Without the measurement the button would overlap a band
  // of two lines.
  const [band, setBand] = useState(isPast ? 0 : BAND);
  // Past habits show both dates, upcoming ones only the start and current ones only the end. An
  // empty text for the days is filtered out below, so no separator is left dangling.
  const span = isPast ? `${start} – ${end}` : isUpcoming ? from(start) : until(end);
  return (
    <View style={styles.tile}>
      <Touchable accessibilityLabel={title} onPress={() => onPress(habit)}>
        {!isPast && <StreakHeader {...habit} />}
        <View onLayout={({ nativeEvent }) => setBand(nativeEvent.layout.y)} style={styles.content}>
          <View style={styles.row}>
            <Icon isPast={isPast} type={type} />
            <View style={styles.texts}>
              <Title title={title} />
              <AnimatedLabel style={styles.days}>
                {[displayDays(repeatDetail.dayOfWeeks), span].filter(Boolean).join(' · ')}
              </AnimatedLabel>
            </View>
          </View>
          <StreakInfo {...habit} isPast={isPast} />
        </View>
      </Touchable>
      <View style={[styles.menu, { top: band + 12 }]}>
        <OptionsButton of={title} onPress={() => onMenuPress(habit)} />
      </View>
    </View>
  );
};

const { dark, dashboardBg, gray } = colorTable.colors;

/**
 * The right padding of row keeps long titles from running under the options button, which is out
 * of the layout flow.
 */
const styles = StyleSheet.create({
  tile: { borderRadius: 8, overflow: 'hidden', backgroundColor: dashboardBg },
  content: { gap: 12, padding: 16 },
  row: { flexDirection: 'row', gap: 16, paddingRight: 28 },
  icon: { width: 24, height: 24, tintColor: dark },
  achieved: { position: 'absolute', top: 10, right: -10, width: 16, height: 16 },
  texts: { flex: 1, gap: 2 },
  days: { fontSize: 13, color: gray },
  menu: { position: 'absolute', right: 12 },
});
