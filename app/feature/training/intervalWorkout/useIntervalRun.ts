import { useRoute } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react';
import { useStore } from 'react-redux';
import { closeScreen } from '@/common/navigation/actions';
import type { ScreenParams } from '@/common/navigation/types';
import * as User from '@/common/user/selectors';
import { HKWorkoutActivityTypes } from '@/common/watch/healthActivityTypes';
import { useWatch } from '@/common/watch/useWatch';
import { finishSpecificWorkflow, updateWorkflowState } from '@/common/workflow/actions';
import { workflowStateSelectors } from '@/common/workflow/selectors';
import { useWorkflowRoute } from '@/common/workflow/useWorkflowRoute';
import { type DailyWorkout, workoutStatus } from '@/common/workouts/types';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { storeWorkoutToHK } from '@/feature/progress/healthSync/actions';
import { finishIntervalWorkout } from '@/feature/training/intervalWorkout/actions';
import { IntervalRun } from '@/feature/training/intervalWorkout/run/IntervalRun';
import type { AfterRun, IntervalWorkflowState } from '@/feature/training/intervalWorkout/types';
import {
  clearWorkoutWorkflow,
  discardDailyWorkoutFromWOD,
  setAppleWatchConnected,
} from '@/feature/training/workoutTracker/actions';
import { selectWorkoutWorkflow } from '@/feature/training/workoutTracker/selectors';
import { appState } from '@/platform/appState/appState';
import { keepAwake } from '@/platform/keepAwake/keepAwake';
import { holdWhileTimed } from '@/platform/restart/holdWhileTimed';

/**
 * Returns the interval workout in progress with its state, and the functions to leave it. The clock stops when the screen
 * closes, but the stored state remains.
 */
export const useIntervalRun = (workout: DailyWorkout, { messageID, startOver }: ScreenParams['WorkoutInterval']) => {
  const { dispatch, getState } = useStore<RootState>();
  const { id } = workout;
  const { key: screen } = useRoute();
  const key = `intervalWorkout_${id}`;
  useWorkflowRoute(`intervalWorkout_route_${id}`);

  const hasLeft = useRef(false);
  const createRun = (kept?: IntervalWorkflowState) =>
    new IntervalRun({
      workout,
      startOver,
      voice: User.mediaSexPreference(getState()) ?? 'female',
      kept,
      keep: (state) => hasLeft.current || dispatch(updateWorkflowState(state, key)),
      onWatchConnected: () => dispatch(setAppleWatchConnected(id, true)),
    });
  const [run, setRun] = useState(() => createRun(workflowStateSelectors.state(getState(), key)));
  // If the trainer changes the workout during the countdown, use the new exercises. After the start, the exercises stay the
  // same until the end.
  const followWorkout = useEffectEvent((latest: DailyWorkout) => {
    if (run.isOutdated(latest) && run.getState().timerStatus === 'prepare') setRun(createRun());
  });
  useEffect(() => followWorkout(workout), [workout]);
  useEffect(() => {
    run.downloadVoices();
    return () => run.dispose();
  }, [run]);
  useEffect(holdWhileTimed, []);
  const state = useSyncExternalStore(run.subscribe, run.getState);

  useEffect(keepAwake, []);
  useEffect(() => appState.listen((now) => now === 'active' && run.catchUp()), [run]);

  const isClient = useAppSelector(User.isClient);
  const isWatched = useAppSelector(selectWorkoutWorkflow(id))?.appleWatchConnected ?? false;
  /**
   * Leaves the interval workout. Returns true only for the first press, because the screen stays visible for a moment and the
   * user can press again.
   */
  const leave = () => {
    if (hasLeft.current) return false;
    hasLeft.current = true;
    dispatch(finishSpecificWorkflow(key));
    return true;
  };

  const finish = (then: AfterRun) => {
    if (!leave()) return;
    const { ended } = state;
    if (isClient && !isWatched) {
      dispatch(
        storeWorkoutToHK({
          ...ended?.healthkitData,
          activityType: HKWorkoutActivityTypes.crossTraining,
          activityTitle: workout.name,
        }),
      );
    }
    dispatch(setAppleWatchConnected(id, false));
    dispatch(finishIntervalWorkout(id, run.getDone(workout), then));
  };
  const discard = () => {
    if (!leave()) return;
    run.discard();
    if (messageID && workout.status === workoutStatus.scheduled) {
      dispatch(discardDailyWorkoutFromWOD(id, messageID, workout.status));
    } else {
      // Close exactly this screen. If the user discards the workout on the watch, another screen may be in front.
      dispatch(closeScreen(screen));
    }
    dispatch(clearWorkoutWorkflow(id));
  };

  useWatch({
    id,
    isEnabled: isClient,
    isRunning: state.timerStatus !== 'prepare' && !state.ended,
    onPause: run.pause,
    onResume: run.resume,
    onDiscard: discard,
    onFinish: () => run.endEarly(true),
  });
  return { run, state, isWatched, finish, discard };
};
