import { useEffect, useRef, useState } from 'react';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import * as User from '@/common/user/selectors';
import { HKWorkoutActivityTypes } from '@/common/watch/healthActivityTypes';
import { useWatch } from '@/common/watch/useWatch';
import { keepEntries, releaseEntries } from '@/common/workflow/saving';
import { useWorkflow } from '@/common/workflow/useWorkflow';
import type { DurationSnapshot } from '@/common/workouts/durationModule';
import { type DailyWorkout, workoutStatus } from '@/common/workouts/types';
import { workoutClock } from '@/common/workouts/workoutClock';
import { useAppSelector } from '@/core/store/select';
import { storeWorkoutToHK } from '@/feature/progress/healthSync/actions';
import {
  closeDailyWorkoutFromWatch,
  discardDailyWorkoutFromWOD,
  saveDailyWorkoutWithRpe,
} from '@/feature/training/workoutTracker/actions';
import type { VideoPlayerHandle } from '@/feature/training/workoutVideo/components/VideoPlayer';

type VideoRun = {
  /** The position in the video, in seconds. */
  position: number;
  streamed: number;
  /** The recorded times of the workout. `undefined` until the video has played. */
  duration?: DurationSnapshot;
  /** True if the watch records the workout, too. */
  isWatched: boolean;
  hasEnded: boolean;
};
const notStarted: VideoRun = { position: 0, streamed: 0, isWatched: false, hasEnded: false };

/**
 * Returns the state of a video workout and the functions to do it: its time, the connection to the watch, and how it ends. The
 * state survives a kill of the app.
 */
export const useVideoRun = (workout: DailyWorkout, messageID?: number | null) => {
  const { id, name, type, status, media } = workout;
  const dispatch = useDispatch();
  const isClient = useAppSelector((state) => User.isClient(state));
  const [run, hold, entries, readRun] = useWorkflow('workoutVideo', String(id), notStarted);
  const [atFirst] = useState(run);
  const hasStarted = run.duration !== undefined;
  const [clock] = useState(() =>
    workoutClock({
      onChange: (duration) => hold({ duration }),
      stored: atFirst.duration,
      // If the app was restarted during the video, the workout continues in a pause.
      isPaused: hasStarted,
    }),
  );
  const player = useRef<VideoPlayerHandle>(null);

  const isUnderWay = hasStarted && !run.hasEnded;
  useEffect(() => {
    if (!isUnderWay) return;
    // Keep the state if another screen interrupts the workout, so that the user can continue it later.
    keepEntries(entries);
    return () => releaseEntries(entries);
  }, [entries, isUnderWay]);

  const endOnWatch = () => {
    releaseEntries(entries);
    dispatch(closeDailyWorkoutFromWatch(id));
  };
  useWatch({
    id,
    isEnabled: isClient,
    isRunning: isUnderWay,
    onPause: () => player.current?.setPaused(true),
    onResume: () => player.current?.setPaused(false),
    // If the user ends the workout on the watch, the watch saves it. So only close it here.
    onFinish: endOnWatch,
    onDiscard: endOnWatch,
  });

  const start = async () => {
    if (hasStarted) return;
    const isWatched = await clock.start({
      id,
      activityTitle: name,
      hkWorkoutType: HKWorkoutActivityTypes.crossTraining,
      workoutDetailsStr: JSON.stringify(workout),
      type,
      timeTarget: media?.duration,
    });
    // Ignore the watch's response if the user has already left the video.
    if (player.current) hold({ isWatched });
  };

  const pause = (pauses: boolean, position: number) => {
    // Read the latest state. At the end of the video, the player also reports a pause, and React may not have rendered
    // the end yet.
    const { duration, hasEnded } = readRun() ?? notStarted;
    if (duration === undefined || hasEnded) return;
    if (!pauses) return clock.resume(position);
    clock.pause(position);
    hold({ position });
  };

  const skip = (position: number) => {
    hold({ position });
    if (hasStarted && media?.duration && position < media.duration) clock.moveTo(position);
  };

  const keep = (position: number) => {
    clock.save();
    hold({ position });
  };

  const save = () => {
    const { startTime, endTime, workDuration } = clock.data();
    dispatch(
      saveDailyWorkoutWithRpe({
        data: { dailyWorkouts: [workout] },
        status: workoutStatus.tracked,
        startTime,
        endTime,
        duration: workDuration,
        workoutType: type,
      }),
    );
  };

  const end = (position: number) => {
    if (run.hasEnded) return;
    clock.stop();
    hold({ position, hasEnded: true });
    clock.finishOnWatch(position);
    if (isClient && !run.isWatched) dispatch(storeWorkoutToHK(clock.forHealthStore(name)));
    save();
  };

  const discard = () => {
    releaseEntries(entries);
    clock.discardOnWatch(id, run.position);
    dispatch(messageID ? discardDailyWorkoutFromWOD(id, messageID, status) : navigateBack());
  };

  return { run, hold, atFirst, hasStarted, player, start, pause, skip, keep, end, save, discard };
};
