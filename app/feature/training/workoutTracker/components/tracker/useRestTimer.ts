import { use, useEffect, useEffectEvent, useRef, useState } from 'react';
import { whenClosed } from '@/common/workflow/whenClosed';
import { STOPWATCH } from '@/common/workouts/restTimer';
import { crashLogger } from '@/core/errors/crashLogger';
import { createRestAlarm, ringInApp } from '@/feature/training/workoutTracker/components/tracker/restAlarm';
import { appState } from '@/platform/appState/appState';
import { TimerContext } from '@/ui/timer/TimerContext';
import { type TimerRecord, TimerState, TimerType } from '@/ui/timer/types';

/** In milliseconds. When less than this is left of a rest, the app cancels the phone's alarm and rings itself. */
const LAST_TICK = 1500;

const { RUNNING, STOPPED } = TimerState;

/**
 * Returns the rest timer of the screen. At the end of a rest, the app rings. If the app is in the background, the phone
 * rings instead. They never ring both.
 */
export const useRestTimer = (workoutId: number) => {
  const { getValue, subscribe } = use(TimerContext);
  const [alarm] = useState(() => createRestAlarm(workoutId));
  const isAppRinging = useRef(false);
  const cancelAlarm = () => void alarm.cancel().catch(crashLogger.recordError);

  const follow = useEffectEvent((before: TimerRecord, { elapsedTime, state, type }: TimerRecord) => {
    if (state === STOPPED) {
      if (before.state !== STOPPED && isAppRinging.current) void ringInApp();
      isAppRinging.current = false;
      return;
    }
    const isEnding = state === RUNNING && type === TimerType.COUNTDOWN && elapsedTime < LAST_TICK;
    if (!isEnding || appState.current !== 'active' || elapsedTime === 0) return;
    isAppRinging.current = true;
    cancelAlarm();
  });
  const dispose = useEffectEvent(() => {
    getValue().timer.dispose();
    cancelAlarm();
  });
  useEffect(() => {
    const unsubscribe = subscribe((before, after) => follow(before.state, after.state));
    const end = whenClosed(() => dispose());
    return () => {
      unsubscribe();
      end();
    };
  }, [subscribe]);

  return {
    isStopped: () => getValue().state.state === STOPPED,
    start(seconds: number) {
      const { timer } = getValue();
      if (seconds === STOPWATCH) return timer.startTimer();
      timer.startCountdown(seconds);
      if (seconds > 0) alarm.set(seconds);
    },
    /** Stops the timer and cancels its alarm, because the user has ended the rest early. */
    stop() {
      isAppRinging.current = false;
      getValue().timer.stop();
      cancelAlarm();
    },
  };
};
