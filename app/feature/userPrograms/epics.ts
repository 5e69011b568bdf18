/*
 * Reloads programs and phases on request and stores them with a fetch status. A newer refresh
 * drops the one still running.
 */
import { defaultIfEmpty, mergeMap, startWith, switchMap } from 'rxjs';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { type Epic, ofType } from '@/core/store/epics';
import {
  refreshProgramsAndPhases,
  userProgramsStoreList,
  userProgramsStoreStatus,
  userTrainingPlanStoreByUserID,
  userTrainingPlanStoreByUserProgramID,
} from '@/feature/userPrograms/actions';
import { getProgramsAndPlans$ } from '@/feature/userPrograms/loadPrograms';

export const refreshProgramsAndPhasesEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(refreshProgramsAndPhases),
    switchMap(() => {
      // Read once per refresh, so the list and each status go to the same client.
      const userID = services.User.getClientContext(store.getState());
      const storeStatus = (status: Status) => userProgramsStoreStatus(userID, configFetchStatus(status));
      // Phases are stored before the list and the success status. A load that completes without a
      // value gives the error status; `startWith` must follow `defaultIfEmpty`, or the stream
      // would never count as empty.
      return getProgramsAndPlans$(store, services).pipe(
        mergeMap(({ programs = [], tpsByUserID, tpsbyUserProgramID }) => [
          userTrainingPlanStoreByUserID(tpsByUserID),
          userTrainingPlanStoreByUserProgramID(tpsbyUserProgramID),
          userProgramsStoreList(userID, programs),
          storeStatus(Status.Success),
        ]),
        defaultIfEmpty(storeStatus(Status.Error)),
        startWith(storeStatus(Status.Refreshing)),
      );
    }),
  );
