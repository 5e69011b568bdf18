import { type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { createRest } from '@/common/workouts/exercises';
import { RECORD_TYPES, type WorkoutExercise, WorkoutType } from '@/common/workouts/types';
import { formatIntervalTimeShort } from '@/common/workouts/workoutTimes';
import { strings } from '@/core/strings/strings';
import { DetailsText } from '@/feature/training/workoutDef/components/DetailsText';
import { ExerciseCell } from '@/feature/training/workoutDef/components/ExerciseCell';
import { ExerciseImage } from '@/feature/training/workoutDef/components/ExerciseImage';
import { ExerciseItemRestTime } from '@/feature/training/workoutDef/components/ExerciseItemRestTime';
import { ExerciseStatsItem } from '@/feature/training/workoutDef/components/ExerciseStatsItem';
import { SuperSetContext, WorkoutPreviewContext } from '@/feature/training/workoutDef/components/previewContext';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { RowLabel } from '@/ui/list/RowLabel';
import Label from '@/ui/text/AnimatedLabel';

const { restFor } = strings.workoutControls;
const { inlineRest } = strings.workoutPreview;

type Props = { exercise: WorkoutExercise; mediaSexPreference?: string };

/** Shows a bar next to a single exercise. Hidden within a group, because the group has its own bar. */
const ExerciseDecoration = ({ children }: { children: ReactNode }) => (
  <ExerciseCell end hide={use(SuperSetContext)} start>
    {children}
  </ExerciseCell>
);

const RestItem = ({ restTime, mediaSexPreference }: { restTime: number; mediaSexPreference?: string }) => {
  if (useFeatureFlags().allowTotalRedesign) return <ExerciseItemRestTime restTime={restTime} />;
  return (
    <>
      <ListDivider offset={16} />
      <Label style={styles.restLabel}>{inlineRest}</Label>
      <ExerciseItem exercise={{ def: createRest(restTime) }} mediaSexPreference={mediaSexPreference} />
    </>
  );
};

/** An exercise or a rest in the preview of a workout. A press on an exercise opens its details. */
export const ExerciseItem = ({ exercise, mediaSexPreference }: Props) => {
  const { type, onOpenDetails } = use(WorkoutPreviewContext);
  const isGrouped = use(SuperSetContext);
  const { allowTotalRedesign } = useFeatureFlags();
  const { def } = exercise;
  const isRest = def.recordType === RECORD_TYPES.REST;
  const isInterval = type === WorkoutType.WorkoutInterval;
  if (isRest && allowTotalRedesign) return <ExerciseItemRestTime restTime={def.intervalTime} />;

  const title = isRest && !isInterval ? `${restFor} ${formatIntervalTimeShort(def.intervalTime)}` : def.name;
  const hasRestRow = isGrouped && type === WorkoutType.WorkoutRegular && !isRest && Boolean(def.restTime);
  return (
    <>
      <ExerciseDecoration>
        <ListTouchable
          disabled={isRest}
          onPress={() => onOpenDetails(def.id)}
          testID={getTestID(TEST_ID.EXERCISE_ITEM.BUTTON, title)}
        >
          <View style={styles.row}>
            <View style={styles.line}>
              <ExerciseImage exerciseDef={def} mediaSexPreference={mediaSexPreference} />
              <View style={styles.texts}>
                <RowLabel style={styles.title} testID={TEST_ID.EXERCISE_ITEM.NAME}>
                  {title}
                </RowLabel>
                <DetailsText exerciseDef={def} />
              </View>
              {isInterval && !allowTotalRedesign && (
                <Label style={styles.time}>{formatIntervalTimeShort(def.intervalTime)}</Label>
              )}
            </View>
            <ExerciseStatsItem exercise={exercise} />
          </View>
        </ListTouchable>
      </ExerciseDecoration>
      {hasRestRow && <RestItem mediaSexPreference={mediaSexPreference} restTime={def.restTime ?? 0} />}
    </>
  );
};

const { gray3, labelTextColor } = colorTable.colors;

const styles = StyleSheet.create({
  row: { paddingVertical: 10, paddingHorizontal: 16 },
  line: { flexDirection: 'row', gap: 12 },
  texts: { flex: 1, justifyContent: 'center' },
  title: { fontSize: 16, lineHeight: 22, fontWeight: '500', color: labelTextColor },
  time: { alignSelf: 'center', fontSize: 16, lineHeight: 22, color: labelTextColor },
  restLabel: { marginTop: 8, marginLeft: 16, fontSize: 13, color: gray3 },
});
