/*
 * Draws one workout as a checkbox row with its name and a short line of facts below. The selection
 * is held by the parent, and a press hands back the whole workout. The row is memoized, so in a
 * long list only rows with changed props are drawn again. That works only if the parent passes the
 * same `onPress` function each time, not a new arrow function per render.
 */
import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { RECORD_TYPES } from '@/common/workouts/types';
import { getWorkoutPlanDuration } from '@/common/workouts/workoutTimes';
import { strings } from '@/core/strings/strings';
import { exerciseItemImages } from '@/feature/training/exerciseLibrary/images';
import type { PlanWorkout } from '@/feature/training/programs/phases/types';
import { importScreenImages } from '@/feature/training/workoutLibrary/importing/images';
import { ListItem } from '@/ui/list/ListItem';
import { ListTitle } from '@/ui/list/ListTitle';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  workout: PlanWorkout;
  depth: number;
  selected: boolean;
  /** The name of the library, shown in search results. */
  library?: string;
  onPress: (workout: PlanWorkout) => void;
};

/** Returns the duration, the number of exercises without rests, and the library. */
const describe = (workout: PlanWorkout, library?: string) => {
  // Four entries with one rest give 3. A workout without an exercise list gives undefined, which
  // the next line treats like 0.
  const count = workout.exercises?.filter(({ recordType }) => recordType !== RECORD_TYPES.REST).length;
  // Empty parts are dropped before joining, so no stray separator appears. With no duration, no
  // exercises and the library "mine", the text is just "mine". With no parts at all it is an empty
  // string, and the row leaves out the second line.
  return [getWorkoutPlanDuration(workout), !!count && strings.workoutPreview.exercisesCount(count), library]
    .filter(Boolean)
    .join(' · ');
};

/** A workout that can be selected. */
export const WorkoutRow = memo(({ workout, depth, selected, library, onPress }: Props) => {
  const theme = useTheme();
  const about = describe(workout, library);
  // Only the mark takes the theme's colour when selected. The icon on the left stays gray.
  const tintColor = selected ? getButtonLinkTextColor(theme) : gray3;
  return (
    <ListTouchable
      accessibilityRole="checkbox"
      accessibilityState={{ checked: selected }}
      onPress={() => onPress(workout)}
    >
      <ListItem size={ListItem.Size.Medium}>
        <View style={[styles.row, { paddingLeft: depth * 20 }]}>
          <Image source={importScreenImages.kettlebellIcon} style={styles.icon} />
          <View style={styles.texts}>
            <ListTitle>{workout.name}</ListTitle>
            {!!about && (
              <AnimatedLabel numberOfLines={1} style={styles.about}>
                {about}
              </AnimatedLabel>
            )}
          </View>
          <Image
            source={selected ? exerciseItemImages.selected : exerciseItemImages.nonSelected}
            style={[styles.mark, { tintColor }]}
          />
        </View>
      </ListItem>
    </ListTouchable>
  );
});

/**
 * The component above may use this constant because its body runs at render time, after the module
 * has loaded. The styles below read it immediately, so it must stay above them.
 */
const { gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  icon: { width: 24, height: 24, tintColor: gray3 },
  texts: { flex: 1 },
  about: { color: gray3, fontSize: 13 },
  mark: { width: 26, height: 26 },
});
