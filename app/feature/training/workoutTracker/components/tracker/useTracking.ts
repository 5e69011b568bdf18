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
  /** As it was fetched, or while its results are written down as it stands there. */
  workout?: DailyWorkout;
  isEditing: boolean;
  messageID?: number | null;
  qlUsageInfo?: UsageParams;
  stopTimer: () => void;
};

/** Milliseconds. No more is missing of a workout in which the app has crashed, or whose screen was left. */
const NOTED_EACH = 60_000;

const { WorkoutInterval, WorkoutVideo } = WorkoutType;
const { dialogs, trackerStrings } = strings;

/** Of a workout that was done before, the times stay: nobody has taken new ones. */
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

/** The way of a workout through the tracker: it is begun or ticked off, its results are written down, saved or given up. */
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
   * What couldn't be sent, or was left for hours. Whoever saves just that later hasn't trained meanwhile; who comes back from
   * rating it has, unless it was rated and didn't arrive.
   */
  const unsent = useRef(clock.data().endTime ? selectEditableWorkout(workoutId)(getState()) : undefined);
  const isBeingRated = useRef(false);
  useFocusEffect(
    useCallback(() => {
      if (isBeingRated.current && !getState().rpe[workoutId]?.isUnconfirmed) unsent.current = undefined;
      return () => {
        isBeingRated.current = selectors.currentScreenName() === RouteNames.RPE;
      };
    }, [getState, workoutId]),
  );

  // Whoever has gone home without saving has trained until then. What couldn't be sent has ended before.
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
    // An iPhone also tells of those who only look at their notifications.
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
    // The screen can be left in the middle, and then goes on later.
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
    // The user may have given up the workout before the watch has responded.
    if (isWatched && selectEditableWorkout(workoutId)(getState())) dispatch(setAppleWatchConnected(workoutId, true));
  };

  /** Ends the clock, and gives what it has taken. It runs only for who has begun the workout here. */
  const stopClock = () => {
    const edited = selectEditableWorkout(workoutId)(getState());
    if (clock.data().timestamp && edited !== unsent.current) clock.stop();
    unsent.current = edited;
    return clock.data();
  };

  /** The workout with all that was typed, also into the field that still has the focus. */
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

  /** `isPlanChanging`: the definition that the workout was made from gets its exercises. */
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
      // What couldn't be sent at first is saved again, and the watch has told the health store of it the first time.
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

    /** Ticks the workout off. An interval workout that was left before its end begins anew. */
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

    /** Writes down the results of a workout that is done, or changes them. */
    enterStats(isNew: boolean) {
      if (!workout) return;
      // One that was added as done has never been rated.
      if (isNew && getState().rpe[workoutId]?.value === undefined) dispatch(forceRpe(workoutId, true));
      openEdit(workout, 'strict');
    },

    save,
    /** Saves it without results. */
    skip() {
      const goOn = () => save({ isSkipped: true });
      if (hasEnteredStats(readEdited() ?? {})) showDiscardAlert(goOn);
      else goOn();
    },

    playVideo: () => dispatch(openWorkoutVideo(workoutId, true, messageID)),
  };
};
