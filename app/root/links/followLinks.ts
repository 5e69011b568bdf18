import type { Store } from 'redux';
import { isReady } from '@/core/appEvents/selectors';
import { deepLinkReceive } from '@/core/links/actions';
import type { RootState } from '@/core/store/state';
import * as links from '@/platform/links/links';

type RootStore = Pick<Store<RootState>, 'dispatch' | 'getState' | 'subscribe'>;

const whenReady = ({ getState, subscribe }: RootStore) =>
  new Promise<void>((resolve) => {
    const stop = subscribe(() => {
      if (!isReady(getState())) return;
      stop();
      resolve();
    });
  });

/** Tells the store of every link that the app is opened with, as soon as there is a screen to open another one over. */
export const followLinks = (store: RootStore) => {
  const ready = whenReady(store);
  links.receive(async (link) => {
    await ready;
    store.dispatch(deepLinkReceive(link));
  });
};
