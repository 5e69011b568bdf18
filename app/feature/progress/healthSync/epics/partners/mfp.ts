import { catchError, map, mergeMap, switchMap } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { catchFailure, getErrorResponseData, handleServerError } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  mfpGetHealthStatus,
  mfpGetStatus,
  storeMfpHealthStatus,
  storeMfpStatus,
  storeMfpSyncError,
  syncMfp,
} from '@/feature/progress/healthSync/actions';
import { getMfpDiaryShare, getMfpLastSyncedAt } from '@/feature/progress/healthSync/selectors';
import { updateNutritionTiles } from '@/feature/progress/progressTiles/actions';

const { mfpSyncTitle, mfpSyncTxt, syncFailed } = strings.connectApps;

const syncMfpEpic: Epic = (actions, { getState }, { mfpService }) =>
  actions.pipe(
    ofType(syncMfp),
    exhaustRepeats(() =>
      mfpService.sync$().pipe(
        mergeMap(() => [showInfo(mfpSyncTitle, mfpSyncTxt(getMfpDiaryShare(getState()))), mfpGetStatus()]),
        // Store an error only if the server has responded. Without a response, the server may well be able to read the diary.
        catchError((failure) =>
          handleServerError(syncFailed, getErrorResponseData(failure) ? [storeMfpSyncError()] : [])(failure),
        ),
      ),
    ),
  );

const getStatusEpic: Epic = (actions, { getState }, { mfpService }) =>
  actions.pipe(
    ofType(mfpGetStatus),
    switchMap(() =>
      mfpService.getStatus$().pipe(
        mergeMap((status): Action[] => {
          const isNew = status.connected && status.lastSyncedAt !== getMfpLastSyncedAt(getState());
          return [storeMfpStatus(status), ...(isNew ? [updateNutritionTiles()] : [])];
        }),
        catchFailure(),
      ),
    ),
  );

const getHealthStatusEpic: Epic = (actions, _store, { mfpService }) =>
  actions.pipe(
    ofType(mfpGetHealthStatus),
    switchMap(() => mfpService.getHealthStatus$().pipe(map(storeMfpHealthStatus), catchFailure())),
  );

export const mfpRootEpic = combineEpics(syncMfpEpic, getStatusEpic, getHealthStatusEpic);
