import type { Store } from 'redux';
import type { RootState } from '@/core/store/state';

/** Settles as soon as the state is so, for what the phone tells before the app can answer. */
export const whenState = (
  { getState, subscribe }: Pick<Store<RootState>, 'getState' | 'subscribe'>,
  isSo: (state: RootState) => boolean,
) =>
  new Promise<void>((resolve) => {
    if (isSo(getState())) return resolve();
    const stop = subscribe(() => {
      if (!isSo(getState())) return;
      stop();
      resolve();
    });
  });
