import type { Store } from 'redux';
import type { RootState } from '@/core/store/state';

/**
 * Resolves as soon as `isSo` returns true for the state. Use it to handle an event from the phone that may arrive while
 * the app is still starting.
 */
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
