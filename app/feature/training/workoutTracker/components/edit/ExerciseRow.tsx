import { memo, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { targetWithDurationText } from '@/common/workouts/exerciseTexts';
import { RECORD_TYPES, type WorkoutExercise, WorkoutType } from '@/common/workouts/types';
import { formatIntervalTimeShort } from '@/common/workouts/workoutTimes';
import { useAppSelector } from '@/core/store/select';
import { EVENT_ACTION } from '@/core/usage/types';
import { openExerciseDetails } from '@/feature/training/exerciseDetails/actions';
import { ExerciseImage } from '@/feature/training/workoutDef/components/ExerciseImage';
import { ExerciseListContext } from '@/feature/training/workoutTracker/components/edit/ExerciseListContext';
import { ExerciseMenu } from '@/feature/training/workoutTracker/components/edit/ExerciseMenu';
import { RestItem } from '@/feature/training/workoutTracker/components/edit/RestItem';
import { RowFrame } from '@/feature/training/workoutTracker/components/edit/RowFrame';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';
import { SetHeader, SuperSetHeader } from '@/feature/training/workoutTracker/components/edit/SuperSetHeader';
import { TargetTimerLayout } from '@/feature/training/workoutTracker/components/edit/TargetTimerLayout';
import { useExercise, useWorkoutType } from '@/feature/training/workoutTracker/components/edit/useExercise';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { RowLabel } from '@/ui/list/RowLabel';
import Label from '@/ui/text/AnimatedLabel';

type LineProps = { row: EditListRow; exercise: WorkoutExercise; type: WorkoutType };

/** The name and the target of an exercise. A press opens its details, and a button opens its menu. */
const ExerciseLine = ({ row, exercise, type }: LineProps) => {
  const { def } = exercise;
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const mediaSexPreference = useAppSelector(User.mediaSexPreference);
  const target = targetWithDurationText(type, def, row.superSetID > 0, use(ExerciseListContext).userAge);
  const isInterval = type === WorkoutType.WorkoutInterval;
  const open = () => dispatch(openExerciseDetails(def.id, EVENT_ACTION.WORKOUT_TRACKER_EXERCISE_DETAILS_OPEN));
  return (
    <View style={[styles.line, allowTotalRedesign && styles.redesigned]}>
      <View style={styles.touchable}>
        <ListTouchable onPress={open} testID={getTestID(TEST_ID.EXERCISE_ITEM.BUTTON, def.name)}>
          <View style={styles.exercise}>
            <ExerciseImage exerciseDef={def} mediaSexPreference={mediaSexPreference} />
            <View style={styles.texts}>
              <RowLabel
                numberOfLines={allowTotalRedesign ? 2 : 1}
                style={styles.name}
                testID={TEST_ID.EXERCISE_ITEM.NAME}
              >
                {def.name}
              </RowLabel>
              {target ? (
                <Label style={styles.target} testID={getTestID(TEST_ID.EXERCISE_ITEM.TARGET, def.name)}>
                  {target}
                </Label>
              ) : null}
            </View>
            {isInterval && def.intervalTime ? (
              <Label style={styles.time}>{formatIntervalTimeShort(def.intervalTime)}</Label>
            ) : null}
          </View>
        </ListTouchable>
      </View>
      {!isInterval && <ExerciseMenu exercise={exercise} />}
    </View>
  );
};

/** An exercise or a rest of the workout. */
export const ExerciseRow = memo(function ExerciseRow(row: EditListRow) {
  const { superSetID, firstInSet, firstInSuperSet } = row;
  const exercise = useExercise(row);
  const type = useWorkoutType(row);
  const { allowTotalRedesign } = useFeatureFlags();
  if (!exercise || !type) return null;

  const { recordType, intervalTime } = exercise.def;
  const isAlone = !superSetID;
  const isRest = recordType === RECORD_TYPES.REST;
  if (isRest && isAlone && allowTotalRedesign) return <RestItem restTime={intervalTime} superSetID={0} />;
  return (
    <View style={allowTotalRedesign && (isAlone || firstInSuperSet) && styles.start}>
      <RowFrame row={row} start={isAlone}>
        {!allowTotalRedesign && <ListDivider />}
        {firstInSuperSet && <SuperSetHeader {...row} />}
        {firstInSet && <SetHeader {...row} />}
        {isRest ? (
          <RestItem restTime={intervalTime} superSetID={superSetID} />
        ) : (
          <>
            <ExerciseLine exercise={exercise} row={row} type={type} />
            {!allowTotalRedesign && <ListDivider offset={44} />}
          </>
        )}
        {recordType === RECORD_TYPES.GENERAL && <TargetTimerLayout {...row} />}
      </RowFrame>
    </View>
  );
});

const { gray3, labelTextColor } = colorTable.colors;

const styles = StyleSheet.create({
  start: { marginTop: 14 },
  line: { flexDirection: 'row', alignItems: 'center' },
  redesigned: { paddingLeft: 16 },
  touchable: { flex: 1 },
  exercise: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  texts: { flex: 1 },
  name: { fontSize: 16, lineHeight: 22, fontWeight: '500', color: labelTextColor },
  target: { fontSize: 14, lineHeight: 20, color: gray3 },
  time: { paddingRight: 16, fontSize: 16, color: labelTextColor },
});
