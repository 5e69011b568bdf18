import type { Store } from 'redux';
import { isReady } from '@/core/appEvents/selectors';
import { whenState } from '@/core/appEvents/whenState';
import { deepLinkReceive } from '@/core/links/actions';
import type { RootState } from '@/core/store/state';
import * as links from '@/platform/links/links';
import { clearScreen } from '@/ui/screen/windows';

type RootStore = Pick<Store<RootState>, 'dispatch' | 'getState' | 'subscribe'>;

/** Dispatches each link with which the app is opened, as soon as screens can be opened. */
export const followLinks = (store: RootStore) => {
  links.receive(async (link) => {
    await whenState(store, isReady);
    clearScreen(() => store.dispatch(deepLinkReceive(link)));
  });
};
