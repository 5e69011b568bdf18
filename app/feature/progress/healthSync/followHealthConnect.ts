import type { Store } from 'redux';
import { debounceTime, distinctUntilChanged, filter, firstValueFrom, from, map } from 'rxjs';
import * as User from '@/common/user/selectors';
import { isRestored } from '@/core/appEvents/selectors';
import type { Persistor } from '@/core/persistence/persistor';
import type { RootState } from '@/core/store/state';
import { syncChanges } from '@/feature/progress/healthSync/actions';
import { isDisabled } from '@/feature/progress/healthSync/epics/healthConnect/reader';
import { getHealthConnectChangesToken } from '@/feature/progress/healthSync/selectors';
import { backgroundTask } from '@/platform/backgroundTask/backgroundTask';
import { healthConnect } from '@/platform/health/healthConnect';

/** In milliseconds. If the queue hasn't changed for this time, all data was sent or must wait for the next sync. */
const QUIET = 20_000;

/**
 * Sends new data of Android's health store when the phone starts the app in the background. The phone may close the app when
 * this function ends.
 */
export const followHealthConnect = (store: Store<RootState>, persistor: Pick<Persistor, 'flush'>) =>
  backgroundTask.define(async () => {
    const states = from(store);
    const state = await firstValueFrom(states.pipe(filter(isRestored)));
    if (!User.isSignedIn(state) || (await isDisabled(User.id(state, true)))) return;
    const granted = await healthConnect.grantedPermissions();
    const permissions = granted.map(({ recordType }) => recordType);
    store.dispatch(syncChanges({ permissions, changeToken: getHealthConnectChangesToken(state) }));
    const changes = states.pipe(
      map(({ healthData }) => healthData),
      distinctUntilChanged(),
    );
    await firstValueFrom(changes.pipe(debounceTime(QUIET)));
    await persistor.flush();
  });
