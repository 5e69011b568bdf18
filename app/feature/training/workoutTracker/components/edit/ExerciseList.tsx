import { useCallback, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import * as User from '@/common/user/selectors';
import type { DurationModule } from '@/common/workouts/durationModule';
import { type DailyWorkout, WorkoutType } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import { AppleWatchStats } from '@/feature/training/watchStats/components/AppleWatchStats';
import { AddNewSet } from '@/feature/training/workoutTracker/components/edit/AddNewSet';
import {
  type ExerciseListCallbacks,
  ExerciseListContext,
} from '@/feature/training/workoutTracker/components/edit/ExerciseListContext';
import { ExerciseRow } from '@/feature/training/workoutTracker/components/edit/ExerciseRow';
import { ExerciseStat } from '@/feature/training/workoutTracker/components/edit/ExerciseStat';
import { FocusGroup } from '@/feature/training/workoutTracker/components/edit/FocusGroup';
import { InlineRest } from '@/feature/training/workoutTracker/components/edit/InlineRest';
import { ItemEnd } from '@/feature/training/workoutTracker/components/edit/ItemEnd';
import {
  createExerciseList,
  type EditListRow,
  getRowKey,
} from '@/feature/training/workoutTracker/components/edit/rows';
import { useGuides } from '@/feature/training/workoutTracker/components/edit/useGuides';
import { ListFooter } from '@/feature/training/workoutTracker/components/tracker/ListFooter';
import { ListHeader } from '@/feature/training/workoutTracker/components/tracker/ListHeader';
import { selectEditWorkout } from '@/feature/training/workoutTracker/selectors';
import type { TrackMode } from '@/feature/training/workoutTracker/types';
import { KeyboardPadding } from '@/ui/inputs/keyboard/KeyboardPadding';
import { FlatList } from '@/ui/screen/FlatList';

const rowComponents = {
  exercise: ExerciseRow,
  inlineRest: InlineRest,
  stat: ExerciseStat,
  add_set: AddNewSet,
  itemEnd: ItemEnd,
};

type Props = ExerciseListCallbacks & {
  workoutId: number;
  trackMode?: TrackMode;
  watchConnected: boolean;
  /** The stopwatch of the workout. */
  durationModule?: Pick<DurationModule, 'data'>;
  /** The id of the message that contains the workout. */
  messageId?: number | null;
};

const List = ({ workout, ...props }: Props & { workout: DailyWorkout }) => {
  const { workoutId, trackMode, watchConnected, durationModule, messageId } = props;
  const { onTimerPress, onSubstitute, onInsertExercise, onSave } = props;
  const { allowTotalRedesign } = useFeatureFlags();
  const list = useRef<FlatList<EditListRow>>(null);
  const firstRow = useRef<View>(null);
  useGuides(firstRow, workout.type !== WorkoutType.WorkoutInterval);

  // Calculate the age once and pass it to the rows by context. Calculating it in each row would make typing slow.
  const userAge = useAppSelector(User.age);
  const context = useMemo(
    () => ({ onTimerPress, onSubstitute, onInsertExercise, onSave, userAge }),
    [onTimerPress, onSubstitute, onInsertExercise, onSave, userAge],
  );
  const rows = useMemo(() => {
    const all = createExerciseList(workout);
    // Leave out the rows for rests in the redesigned look, which shows the rest in the same row as the sets.
    return allowTotalRedesign ? all.filter(({ type }) => type !== 'inlineRest') : all;
  }, [workout, allowTotalRedesign]);
  const reach = useCallback(
    (index: number) => list.current?.scrollToIndex({ index, viewPosition: 0.5, animated: false }),
    [],
  );

  return (
    <ExerciseListContext value={context}>
      <FocusGroup onReach={reach} rows={rows}>
        <KeyboardPadding>
          <FlatList
            data={rows}
            // In browsers, "on-drag" would also remove the focus from an input when the page scrolls to it.
            keyboardDismissMode="interactive"
            keyExtractor={getRowKey}
            ListFooterComponent={<ListFooter type={workout.type} />}
            ListHeaderComponent={
              <ListHeader
                messageId={messageId}
                trackMode={trackMode}
                watchConnected={watchConnected}
                workout={workout}
              />
            }
            // Called if the list has to scroll to a row that was never rendered, whose position is unknown. Scroll to
            // the estimated position. The list then renders the row, and its input gets the focus.
            onScrollToIndexFailed={({ index, averageItemLength }) =>
              list.current?.scrollToOffset({ offset: index * averageItemLength, animated: false })
            }
            ref={list}
            removeClippedSubviews={false}
            renderItem={({ item, index }) => {
              const Row = rowComponents[item.type];
              return index ? (
                <Row {...item} />
              ) : (
                <View collapsable={false} ref={firstRow}>
                  <Row {...item} />
                </View>
              );
            }}
          />
          {watchConnected && (
            <View style={[styles.watch, allowTotalRedesign && styles.card]}>
              <AppleWatchStats durationModule={durationModule} id={workoutId} lightMode showTime />
            </View>
          )}
        </KeyboardPadding>
      </FocusGroup>
    </ExerciseListContext>
  );
};

/** The exercises of a workout, with inputs for all results. */
export const ExerciseList = (props: Props) => {
  const workout = useAppSelector(selectEditWorkout(props.workoutId));
  return workout ? <List {...props} workout={workout} /> : null;
};

const styles = StyleSheet.create({
  watch: { position: 'absolute', top: 0, left: 0, right: 0, backgroundColor: `${colors.white}F0` },
  card: { margin: 8, borderRadius: 12, boxShadow: '0 2px 8px #00000026' },
});
