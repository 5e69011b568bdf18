import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { LinearTransition } from 'react-native-reanimated';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colorTable } from '@/common/theme/colorTable';
import { type DailyWorkout, WorkoutType } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import { LiveFeedBar } from '@/feature/training/liveFeed/components/LiveFeedBar';
import { Duration } from '@/feature/training/workoutDef/components/Duration';
import { Instructions } from '@/feature/training/workoutDef/components/Instructions';
import { AutoFillArea } from '@/feature/training/workoutTracker/components/tracker/AutoFillArea';
import type { TrackMode } from '@/feature/training/workoutTracker/types';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import Label from '@/ui/text/AnimatedLabel';
import { H3 } from '@/ui/text/Typography';

const { follow, optional } = strings.trackerStrings;

type Props = {
  trackMode?: TrackMode;
  workout: DailyWorkout;
  /** The id of the message that contains the workout. */
  messageId?: number | null;
  watchConnected: boolean;
};

/** The header above the exercises, while the user does a workout or enters its results. */
export const ListHeader = memo(function ListHeader({ trackMode, workout, messageId, watchConnected }: Props) {
  const { allowTotalRedesign } = useFeatureFlags();
  return (
    <Animated.View layout={LinearTransition}>
      {watchConnected && <View style={styles.underWatch} />}
      {allowTotalRedesign ? (
        <H3 style={styles.name} testID={TEST_ID.WORKOUT_TRACKER.HEADER}>
          {workout.name}
        </H3>
      ) : (
        <Label style={styles.hint} testID={TEST_ID.WORKOUT_TRACKER.HEADER}>
          {trackMode === 'strict' ? follow : optional}
        </Label>
      )}
      {workout.type === WorkoutType.WorkoutInterval && (
        <>
          <ListDivider />
          <Duration showStartOver={false} workout={workout} />
        </>
      )}
      {Boolean(workout.instructions) && (
        <>
          <ListDivider />
          <Instructions hideTitle={allowTotalRedesign} instructions={workout.instructions} />
        </>
      )}
      {messageId ? (
        <>
          <ListDivider />
          <LiveFeedBar messageID={messageId} />
        </>
      ) : null}
      <ListDivider />
      <AutoFillArea workoutId={workout.id} />
    </Animated.View>
  );
});

const styles = StyleSheet.create({
  /** Leaves room for the watch's values, which float over the top of the list. */
  underWatch: { height: 72 },
  name: { padding: 16 },
  hint: { padding: 16, fontSize: 19, lineHeight: 26, textAlign: 'center', color: colorTable.colors.labelTextColor },
});
