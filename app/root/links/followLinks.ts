import type { Store } from 'redux';
import { isReady } from '@/core/appEvents/selectors';
import { whenState } from '@/core/appEvents/whenState';
import { deepLinkReceive } from '@/core/links/actions';
import type { RootState } from '@/core/store/state';
import * as links from '@/platform/links/links';
import { clearScreen } from '@/ui/screen/windows';

type RootStore = Pick<Store<RootState>, 'dispatch' | 'getState' | 'subscribe'>;

/** Tells the store of every link that the app is opened with, as soon as there is a screen to open another one over. */
export const followLinks = (store: RootStore) => {
  links.receive(async (link) => {
    await whenState(store, isReady);
    clearScreen(() => store.dispatch(deepLinkReceive(link)));
  });
};
