import type { Store } from 'redux';
import { dayjs } from '@/common/dates/dayjs';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { dayChanged } from '@/common/today/actions';
import { getToday } from '@/common/today/selectors';
import type { RootState } from '@/core/store/state';
import { appState } from '@/platform/appState/appState';

/**
 * Milliseconds between two checks for a new day. A timer for midnight isn't enough: timers stand still while a computer
 * sleeps, and no event reports that.
 */
const AT_LEAST_EVERY = 60_000;

/** Updates the current day in the store: at midnight, when the app returns to the foreground, and every minute. */
export const followDay = (store: Store<RootState>) => {
  const look = () => {
    const before = getToday(store.getState());
    const today = getCurrentDate();
    if (today !== before) store.dispatch(dayChanged(today, before));
  };
  const wait = () => {
    const untilMidnight = dayjs().add(1, 'day').startOf('day').diff();
    setTimeout(
      () => {
        look();
        wait();
      },
      Math.min(untilMidnight, AT_LEAST_EVERY),
    );
  };
  appState.listen((state) => {
    if (state === 'active') look();
  });
  wait();
};
