import { memo, type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { composeExercises, isSuperSet } from '@/common/workouts/groups';
import { hasEnteredStats } from '@/common/workouts/stats';
import { type DailyWorkout, type Workout, WorkoutType, workoutStatus } from '@/common/workouts/types';
import { intervalProgress } from '@/common/workouts/workoutTimes';
import { strings } from '@/core/strings/strings';
import { AdditionalStats } from '@/feature/training/workoutDef/components/AdditionalStats';
import { Duration } from '@/feature/training/workoutDef/components/Duration';
import { ExerciseCount } from '@/feature/training/workoutDef/components/ExerciseCount';
import { ExerciseItem } from '@/feature/training/workoutDef/components/ExerciseItem';
import { Instructions } from '@/feature/training/workoutDef/components/Instructions';
import { IntervalProgress } from '@/feature/training/workoutDef/components/IntervalProgress';
import { PreviewFeed } from '@/feature/training/workoutDef/components/PreviewFeed';
import { PreviewHeader } from '@/feature/training/workoutDef/components/PreviewHeader';
import { WorkoutPreviewContext } from '@/feature/training/workoutDef/components/previewContext';
import { SuperSetItem } from '@/feature/training/workoutDef/components/SuperSetItem';
import { WorkoutEquipment } from '@/feature/training/workoutDef/components/WorkoutEquipment';
import { WorkoutTypeView } from '@/feature/training/workoutDef/components/WorkoutTypeView';
import { ListDivider } from '@/ui/list/ListDivider';
import { FlatList } from '@/ui/screen/FlatList';

/** The template of a workout, or the workout of a day. */
type Previewed = Workout &
  Partial<
    Pick<DailyWorkout, 'status' | 'intervalProgress' | 'trackingStats' | 'startTime' | 'workDuration' | 'messageID'>
  >;

type Props = {
  workout: Previewed;
  userAge?: number;
  mediaSexPreference?: string;
  isZarvo: boolean;
  /** The id of the message that contains the workout. */
  messageID?: number | null;
  onOpenDetails: (exerciseID: number) => void;
  /** Marks the workout as completed, or starts it over if it was ended early. */
  onCompleteClicked?: () => void;
  /** Shown instead of the row with the workout's type. */
  children?: ReactNode;
};

const none: NonNullable<Workout['exercises']> = [];

/** A read-only view of a whole workout. */
export const WorkoutPreview = memo(function WorkoutPreview(props: Props) {
  const { workout, userAge, mediaSexPreference, isZarvo, onOpenDetails, onCompleteClicked, children } = props;
  const { type, status, rounds, exercises = none, instructions } = workout;
  const { allowTotalRedesign } = useFeatureFlags();

  const entries = useMemo(() => composeExercises({ type, rounds, exercises }), [type, rounds, exercises]);
  const context = useMemo(
    () => ({ type, userAge, onOpenDetails, hasStats: hasEnteredStats({ exercises }) }),
    [type, userAge, onOpenDetails, exercises],
  );
  const isPlanned = status === undefined || status === workoutStatus.scheduled;
  const hasProgress = type === WorkoutType.WorkoutInterval && Boolean(workout.intervalProgress) && !isPlanned;
  const showStartOver = hasProgress && intervalProgress(workout) < 100;
  const divider = !allowTotalRedesign && <ListDivider />;

  return (
    <WorkoutPreviewContext value={context}>
      <FlatList
        data={entries}
        ItemSeparatorComponent={allowTotalRedesign ? Gap : ListDivider}
        initialNumToRender={8}
        // Use the position as the key, because the same exercise can occur twice. This is safe, because the rows have
        // no state.
        keyExtractor={(_, index) => String(index)}
        ListHeaderComponent={
          <>
            <PreviewHeader name={workout.name} status={status} />
            {divider}
            {children ?? (
              <WorkoutTypeView
                onPress={onCompleteClicked}
                text={isPlanned ? strings.trackerStrings.markAsComplete : ''}
                type={type}
              />
            )}
            {divider}
            <Duration onStartOver={onCompleteClicked} showStartOver={showStartOver} workout={workout} />
            {hasProgress && <IntervalProgress exercises={exercises} intervalProgress={workout.intervalProgress} />}
            {divider}
            <ExerciseCount exercises={exercises} />
            <WorkoutEquipment exercises={exercises} isZarvo={isZarvo} />
            <ListDivider />
            <PreviewFeed messageID={props.messageID ?? workout.messageID} status={status} />
            <Instructions instructions={instructions} />
            <AdditionalStats {...workout} withTopDivider={Boolean(instructions)} />
            {instructions ? divider : null}
          </>
        }
        removeClippedSubviews={false}
        renderItem={({ item }) =>
          isSuperSet(item) ? (
            <SuperSetItem group={item} mediaSexPreference={mediaSexPreference} />
          ) : (
            <ExerciseItem exercise={item} mediaSexPreference={mediaSexPreference} />
          )
        }
      />
    </WorkoutPreviewContext>
  );
});

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  gap: { height: 8 },
});
