import { createContext } from 'react';
import { type ContextValue, createContextValue } from '@/ui/kit/contextValue/createContextValue';
import { timerPersistor } from '@/ui/timer/persistor';
import { stoppedRecord, Timer } from '@/ui/timer/Timer';
import type { TimerHandle, TimerRecord } from '@/ui/timer/types';

/** The timer that the screens inside a `timerWrap` share. `state` is a new object at every tick. */
export type TimerContextValue = { state: TimerRecord; timer: TimerHandle };

export const adapter = (timer: Timer): TimerHandle => ({
  startTimer: () => timer.startTimer(),
  startCountdown: (seconds) => timer.startCountdown(seconds),
  pause: () => timer.pause(),
  resume: () => timer.resume(),
  stop: () => timer.stop(),
  dispose(name = timer.state.name) {
    timer.stop();
    timer.notify = undefined;
    timerPersistor.clear(name);
  },
});

export const DEFAULT_NAME = 'globalTimer';
const stopped = stoppedRecord(DEFAULT_NAME);

/** Without a `timerWrap` the context contains a stopped timer. */
export const TimerContext = createContext<ContextValue<TimerContextValue>>(
  createContextValue({ state: stopped, timer: adapter(new Timer(stopped)) }),
);
