import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { useStore } from 'react-redux';
import { selectors } from '@/common/navigation/navigationService';
import { RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import { isVideoReady } from '@/common/video/videoHelpers';
import { HKWorkoutActivityTypes } from '@/common/watch/healthActivityTypes';
import { useWatch } from '@/common/watch/useWatch';
import { AppleWatchModule } from '@/common/watch/watchStats';
import { clearWorkflowRoute, updateWorkflowRoute } from '@/common/workflow/actions';
import { hasDefinition, markAsComplete } from '@/common/workouts/dailyWorkouts';
import { hasEnteredStats } from '@/common/workouts/stats';
import { type DailyWorkout, WorkoutType, workoutStatus } from '@/common/workouts/types';
import { type WorkoutClock, workoutClock } from '@/common/workouts/workoutClock';
import { computeTotalTime, intervalProgress } from '@/common/workouts/workoutTimes';
import { useAppSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION, type UsageParams } from '@/core/usage/types';
import { storeWorkoutToHK } from '@/feature/progress/healthSync/actions';
import { forceRpe } from '@/feature/training/exertion/actions';
import { applyDailyToWorkout, openWorkoutVideo } from '@/feature/training/workoutDef/actions';
import {
  clearWorkoutWorkflow,
  closeDailyWorkoutFromWatch,
  finishDailyWorkoutFromWatch,
  openWorkoutInterval,
  saveDailyWorkoutWithRpe,
  setAppleWatchConnected,
  setDurationStarted,
  setTrackMode,
  startEdit,
  startWorkoutFromBeginning,
  workoutDurationData,
  workoutEndEdit,
} from '@/feature/training/workoutTracker/actions';
import { workoutEditRouteKey } from '@/feature/training/workoutTracker/routeKeys';
import {
  selectEditableState,
  selectEditableWorkout,
  selectWorkout,
  selectWorkoutWorkflow,
} from '@/feature/training/workoutTracker/selectors';
import { getPastStats } from '@/feature/training/workoutTracker/stats/actions';
import { getEditedWorkout } from '@/feature/training/workoutTracker/stats/selectors';
import type { TrackMode, WorkoutToSave } from '@/feature/training/workoutTracker/types';
import { alert } from '@/platform/alert/alert';
import { appState } from '@/platform/appState/appState';
import { WatchBridge } from '@/platform/watch/watch';
import { showDiscardAlert } from '@/ui/dialogs/alertDialogs';
import { useUnsaved } from '@/ui/form/useUnsaved';

type Tracked = {
  workoutId: number;
  /** The loaded workout. While the user enters results, the edited version. */
  workout?: DailyWorkout;
  isEditing: boolean;
  messageID?: number | null;
  qlUsageInfo?: UsageParams;
  stopTimer: () => void;
};

/** How often to update the stored duration, in milliseconds. After a crash, no more than this is missing. */
const NOTED_EACH = 60_000;

const { WorkoutInterval, WorkoutVideo } = WorkoutType;
const { dialogs, trackerStrings } = strings;

/**
 * Returns the times to save: those of the stopwatch or, if it wasn't used, the stored ones. The stopwatch isn't used if
 * the workout was done before.
 */
const getTimes = ({ startTime, endTime, workDuration }: WorkoutToSave, taken: ReturnType<WorkoutClock['data']>) =>
  taken.timestamp
    ? { startTime: taken.startTime, endTime: taken.endTime, duration: taken.workDuration }
    : { startTime, endTime, duration: workDuration };

const withoutStats = (workout: WorkoutToSave): WorkoutToSave => ({
  ...workout,
  exercises: workout.exercises?.map(({ stats: _left, ...exercise }) => exercise),
});

const askToInterrupt = (goOn: () => void) =>
  alert.show({
    title: trackerStrings.leaveTitle,
    message: trackerStrings.leaveText,
    buttons: [
      { text: dialogs.cancel, style: 'cancel' },
      { text: dialogs.continue, onPress: goOn },
    ],
    cancelable: false,
  });

/**
 * Everything that the user can do with a workout in the tracker: start it, mark it as done, enter results, save or discard it.
 */
export const useTracking = (tracked: Tracked) => {
  const { workoutId, workout, isEditing, messageID, qlUsageInfo, stopTimer } = tracked;
  const { dispatch, getState } = useStore<RootState>();
  const workflow = useAppSelector(selectWorkoutWorkflow(workoutId));
  const { appleWatchConnected = false, durationStarted = false, trackMode } = workflow ?? {};
  const isTrainer = useAppSelector((state) => User.isTrainer(state));
  const [clock] = useState(() =>
    workoutClock({
      onChange: (times) => dispatch(workoutDurationData(workoutId, times)),
      stored: selectWorkoutWorkflow(workoutId)(getState())?.duration,
    }),
  );
  /**
   * The user's input at the time when the stopwatch ended. The stopwatch ends if a save fails or if the user is away
   * for hours. Until the user changes the input, the time since then doesn't count as training.
   */
  const unsent = useRef(clock.data().endTime ? selectEditableWorkout(workoutId)(getState()) : undefined);
  const isBeingRated = useRef(false);
  useFocusEffect(
    useCallback(() => {
      // If the user has come back from the rating screen without saving the workout, the training continues.
      if (isBeingRated.current && !getState().rpe[workoutId]?.isUnconfirmed) unsent.current = undefined;
      return () => {
        isBeingRated.current = selectors.currentScreenName() === RouteNames.RPE;
      };
    }, [getState, workoutId]),
  );

  // Correct the duration when the user returns to the workout. If they were away for hours, the training ended when
  // they left. If a save has failed, the training ended at the time of that save.
  useEffect(() => {
    if (!durationStarted) return;
    const readEdit = () => selectEditableWorkout(workoutId)(getState());
    const isUnsent = () => unsent.current !== undefined && unsent.current === readEdit();
    const comeBack = () => {
      if (isUnsent()) clock.resume();
      else if (clock.comeBack()) unsent.current = readEdit();
    };
    const note = () => !isUnsent() && clock.goOn();
    comeBack();
    // True while the app is in the background. An iPhone also reports a change when the user only looks at their notifications.
    let isAway = false;
    const noting = setInterval(() => !isAway && note(), NOTED_EACH);
    const stopListening = appState.listen((state) => {
      if (state === 'active' && isAway) comeBack();
      if (state === 'background') note();
      isAway = state === 'background' || (isAway && state !== 'active');
    });
    return () => {
      clearInterval(noting);
      stopListening();
    };
  }, [clock, durationStarted, getState, workoutId]);

  const begin = useEffectEvent(() => {
    dispatch(updateWorkflowRoute(workoutEditRouteKey(workoutId)));
    dispatch(getPastStats(workoutId));
  });
  const end = useEffectEvent(() => {
    // Keep the duration if the edit hasn't ended, because the user can come back to the workout and continue.
    if (selectEditableWorkout(workoutId)(getState())) return;
    AppleWatchModule.setWatchStats(workoutId);
    clock.clear();
  });
  useEffect(() => {
    if (!isEditing) return;
    begin();
    return () => end();
  }, [isEditing]);
  const isUnsaved = () => {
    const { edit, progress: isSaving } = selectWorkout(getState(), workoutId);
    return edit !== undefined && !isSaving;
  };
  useUnsaved(isUnsaved, { ask: askToInterrupt });

  const openEdit = (edited: DailyWorkout, mode: TrackMode) => {
    if (isEditing) return;
    stopTimer();
    dispatch(setTrackMode(workoutId, mode));
    dispatch(qlUsageThrowEvent(EVENT_ACTION.WORKOUT_TRACKER_OPEN, { type: edited.type, wod: Boolean(messageID) }));
    dispatch(startEdit(workoutId, [edited]));
  };

  const startClock = async (started: DailyWorkout) => {
    const isWatched = await clock.start({
      id: workoutId,
      activityTitle: started.name,
      hkWorkoutType: HKWorkoutActivityTypes.crossTraining,
      workoutDetailsStr: JSON.stringify(started),
      type: started.type,
    });
    // Ignore the watch's response if the user has already given up the workout.
    if (isWatched && selectEditableWorkout(workoutId)(getState())) dispatch(setAppleWatchConnected(workoutId, true));
  };

  /** Stops the stopwatch and returns its times. If the user repeats a failed save, the times are the same as before. */
  const stopClock = () => {
    const edited = selectEditableWorkout(workoutId)(getState());
    if (clock.data().timestamp && edited !== unsent.current) clock.stop();
    unsent.current = edited;
    return clock.data();
  };

  /** Returns the edited workout. Includes the text of the focused input. */
  const readEdited = () => {
    Keyboard.dismiss();
    return getEditedWorkout(getState(), workoutId).at(0);
  };

  const leave = () => {
    stopTimer();
    Keyboard.dismiss();
    const { workDuration = null } = stopClock();
    if (appleWatchConnected) clock.discardOnWatch(workoutId, workDuration);
    dispatch(clearWorkflowRoute(workoutEditRouteKey(workoutId)));
    dispatch(workoutEndEdit(workoutId));
    dispatch(clearWorkoutWorkflow(workoutId));
    dispatch(forceRpe(workoutId, false));
  };

  const handOver = async () => {
    stopTimer();
    const { timestamp, workDuration = null } = stopClock();
    const edited = readEdited();
    if (!edited) return dispatch(closeDailyWorkoutFromWatch(workoutId));
    const details = JSON.stringify({ dailyWorkouts: [{ exercises: edited.exercises, id: workoutId }] });
    const { isSuccess } = await WatchBridge.updateWorkoutDetails(details, timestamp, workDuration).catch(() => ({
      isSuccess: false,
    }));
    dispatch(isSuccess ? closeDailyWorkoutFromWatch(workoutId) : finishDailyWorkoutFromWatch([edited]));
  };
  useWatch({
    id: workoutId,
    isEnabled: !isTrainer,
    isRunning: durationStarted,
    onDiscard: leave,
    onFinish: handOver,
  });

  /**
   * Saves the workout. With `isPlanChanging`, also applies the changed exercises to the workout's template in the training
   * plan.
   */
  const save = ({ isPlanChanging = false, isSkipped = false } = {}) => {
    stopTimer();
    const edited = readEdited();
    if (!edited) return leave();
    const taken = stopClock();
    if (appleWatchConnected) {
      clock.finishOnWatch(taken.workDuration ?? null);
      dispatch(setAppleWatchConnected(workoutId, false));
    }
    const { name, type, intervalProgress: progress } = edited;
    const { definition, seen } = selectEditableState(workoutId, getState()) ?? {};
    const afterSave = [
      // Add the workout to the phone's health store, unless a watch has recorded it. The watch does this itself at the
      // first attempt to save, even if that attempt fails.
      ...(durationStarted && !isTrainer && workflow?.appleWatchConnected === undefined
        ? [storeWorkoutToHK(clock.forHealthStore(name))]
        : []),
      ...(isPlanChanging && workout && hasDefinition(workout)
        ? [applyDailyToWorkout(workout.workoutID, { seen: definition ?? seen ?? workout, edited: workout })]
        : []),
    ];
    dispatch(
      saveDailyWorkoutWithRpe({
        data: { dailyWorkouts: [isSkipped ? withoutStats(edited) : edited] },
        status: workoutStatus.tracked,
        ...getTimes(edited, taken),
        intervalProgress: progress,
        workoutType: type,
        afterSave,
      }),
    );
  };

  return {
    clock,
    trackMode,
    watchConnected: appleWatchConnected,
    leave,

    start() {
      if (!workout) return;
      const { type } = workout;
      if (type === WorkoutInterval) {
        dispatch(setTrackMode(workoutId, 'optional'));
        dispatch(openWorkoutInterval({ id: workoutId, messageID }));
      } else if (type === WorkoutVideo) {
        if (isVideoReady(workout.media)) dispatch(openWorkoutVideo(workoutId, false, messageID));
      } else {
        startClock(workout);
        dispatch(setDurationStarted(workoutId, true));
        openEdit(workout, 'strict');
      }
      dispatch(qlUsageThrowEvent(EVENT_ACTION.WORKOUT_PREVIEW_START_NOW, { type, ...qlUsageInfo }));
    },

    /** Marks the workout as done. An unfinished interval workout starts from the beginning instead. */
    complete() {
      if (!workout) return;
      const { type, status, exercises } = workout;
      if (type === WorkoutInterval && status !== workoutStatus.scheduled && intervalProgress(workout) < 100) {
        dispatch(setTrackMode(workoutId, 'optional'));
        dispatch(startWorkoutFromBeginning({ id: workoutId }));
        return;
      }
      dispatch(qlUsageThrowEvent(EVENT_ACTION.WORKOUT_PREVIEW_MARK_AS_COMPLETE, { type, ...qlUsageInfo }));
      if (type !== WorkoutVideo) return openEdit(markAsComplete(workout, computeTotalTime(exercises)), 'optional');
      const { intervalProgress: progress } = workout;
      const data = { dailyWorkouts: [workout] };
      const save = { data, status: workoutStatus.tracked, intervalProgress: progress, workoutType: type };
      dispatch(saveDailyWorkoutWithRpe(save));
    },

    /** Lets the user enter or change the results of a finished workout. */
    enterStats(isNew: boolean) {
      if (!workout) return;
      // Ask for a rating at the next save, because a workout that was added as done has none yet.
      if (isNew && getState().rpe[workoutId]?.value === undefined) dispatch(forceRpe(workoutId, true));
      openEdit(workout, 'strict');
    },

    save,
    /** Saves the workout without results. */
    skip() {
      const goOn = () => save({ isSkipped: true });
      if (hasEnteredStats(readEdited() ?? {})) showDiscardAlert(goOn);
      else goOn();
    },

    playVideo: () => dispatch(openWorkoutVideo(workoutId, true, messageID)),
  };
};
