import { ActivityIndicator, Pressable, StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { icons } from '@/common/theme/icons';
import { useTheme } from '@/common/theme/theme';
import * as Units from '@/common/units/units';
import type { StatName } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { EVENT_ACTION } from '@/core/usage/types';
import { openExerciseDetails } from '@/feature/training/exerciseDetails/actions';
import { formatStat } from '@/feature/training/workoutTracker/components/edit/pastStatTexts';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';
import { useExercise } from '@/feature/training/workoutTracker/components/edit/useExercise';
import { selectWorkoutPastStats } from '@/feature/training/workoutTracker/selectors';
import { retryPastStats } from '@/feature/training/workoutTracker/stats/actions';
import { Touchable } from '@/ui/buttons/Touchable';
import { Icon } from '@/ui/images/icon/Icon';
import { getMarkColor } from '@/ui/navbar/themeColorGetters';
import Label from '@/ui/text/AnimatedLabel';

type Props = {
  row: EditListRow;
  cardioStatName?: StatName;
  /** True to hide the loading indicator and the error. */
  hideIndicator?: boolean;
};

/** The client's previous results for this set. A press opens the details of the exercise. */
export const PastStat = ({ row, cardioStatName, hideIndicator = false }: Props) => {
  const { workoutId, setIndex } = row;
  const dispatch = useDispatch();
  const theme = useTheme();
  const units = useAppSelector(Units.units);
  const def = useExercise(row)?.def;
  const past = useAppSelector((state) => def && selectWorkoutPastStats(workoutId)(state)?.[def.id]);
  if (!def || !past) return null;

  if (setIndex === 0 && !hideIndicator && past.fetching) {
    return <ActivityIndicator color={getMarkColor(theme)} size="small" style={styles.indicator} />;
  }
  if (setIndex === 0 && !hideIndicator && past.failed) {
    return (
      <Pressable
        accessibilityLabel={strings.workoutControls.retryPastStats}
        accessibilityRole="button"
        hitSlop={12}
        onPress={() => dispatch(retryPastStats(workoutId))}
      >
        <Icon color={red} icon={icons.farCircleExclamation} />
      </Pressable>
    );
  }
  const stat = past.stats?.[setIndex];
  const text = stat && formatStat(def.id, def.recordType, stat, units, cardioStatName);
  if (!text) return null;
  return (
    <Touchable
      hitSlop={8}
      onPress={() => dispatch(openExerciseDetails(def.id, EVENT_ACTION.WORKOUT_TRACKER_EXERCISE_DETAILS_OPEN))}
    >
      <Label numberOfLines={2} style={styles.text}>
        {text}
      </Label>
    </Touchable>
  );
};

const { gray3, red } = colorTable.colors;

const styles = StyleSheet.create({
  indicator: { alignSelf: 'flex-start' },
  text: { fontSize: 13, lineHeight: 17, color: gray3 },
});
