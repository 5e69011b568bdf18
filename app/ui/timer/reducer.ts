import { createReducer } from '@/core/store/reducer';
import { saveTime, saveUsedTime } from '@/ui/timer/actions';
import type { GeneralTimerState, TimersState } from '@/ui/timer/types';

const KEPT_TIMES = 3;

export const generalTimerReducer = createReducer<GeneralTimerState>({ recentlyUsedTimes: {} }, (on) => {
  on.addCase(saveUsedTime, ({ recentlyUsedTimes }, { payload: { time, userId } }) => {
    const others = (recentlyUsedTimes[userId] ?? []).filter((used) => used !== time);
    recentlyUsedTimes[userId] = [time, ...others].slice(0, KEPT_TIMES);
  });
});

export const timerReducer = createReducer<TimersState>({}, (on) => {
  on.addCase(saveTime, (state, { payload: { timerName, ...time } }) => {
    state[timerName] = time;
  });
});
