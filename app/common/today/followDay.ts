import type { Store } from 'redux';
import { dayjs } from '@/common/dates/dayjs';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { dayChanged } from '@/common/today/actions';
import { getToday } from '@/common/today/selectors';
import type { RootState } from '@/core/store/state';
import { appState } from '@/platform/appState/appState';

/** Milliseconds. A machine that slept with the app in front counts on from where it was, and tells nobody that it woke. */
const AT_LEAST_EVERY = 60_000;

/** Tells the store when another day begins: at midnight, and on the return to the app, whose timers may have stood still. */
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
