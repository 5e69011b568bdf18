import { defer, filter, mergeMap } from 'rxjs';
import { setUserSettings } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { catchFailure } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import { checkDevicesConnectivity, isPairedWatch } from '@/feature/progress/healthSync/actions';
import { getLocalHealthKitPermissionWithState } from '@/feature/progress/healthSync/localPermissions';
import { hasHealthKit } from '@/platform/health/healthKit';
import { system } from '@/platform/system/system';
import { WatchBridge } from '@/platform/watch/watch';

/** Tells the server whether a watch is paired, and whether the iPhone's health store is connected. */
export const checkDevicesConnectivityEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(checkDevicesConnectivity),
    // Send nothing from a browser. It can't check the devices, and would overwrite what the client's iPhone has sent.
    filter(() => system.isAndroid || hasHealthKit),
    filter(() => User.isSignedIn(getState()) && !User.isTrainer(getState())),
    mergeMap(() => {
      const state = getState();
      const userID = User.id(state, true);
      return defer(() => Promise.all([WatchBridge.isPaired(), getLocalHealthKitPermissionWithState(state)])).pipe(
        filter(() => User.id(getState(), true) === userID),
        mergeMap(([isPaired, connected]) => [
          setUserSettings(userID, { healthKit: { connected, ...(isPaired && { hasAppleWatch: true }) } }),
          isPairedWatch(isPaired),
        ]),
        catchFailure(),
      );
    }),
  );
