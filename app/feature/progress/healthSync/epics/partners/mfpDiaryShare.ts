import { mergeMap } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { answerFailure, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  changeMfpDiaryShare,
  enableMfpDiaryShare,
  mfpGetStatus,
  storeMfpEnableInProgress,
} from '@/feature/progress/healthSync/actions';

const { connectApps, dialogs } = strings;

const succeeded = (isOn: boolean) =>
  isOn
    ? showInfo(connectApps.mfpShareSuccessTitle, connectApps.mfpShareSuccessText)
    : showInfo(connectApps.mfpShareDisableTitle, connectApps.mfpShareDisableText);

/**
 * Returns the message for a failed change. Sharing usually fails because the client hasn't made the diary public, which is
 * possible only in the app of MyFitnessPal.
 */
const failed = (isOn: boolean, failure: unknown) => {
  const refusal = getErrorResponseData(failure);
  if (!isOn) return showInfo(dialogs.error, refusal?.message || dialogs.errorSave);
  return showInfo(connectApps.mfpShareFailedTitle, refusal ? connectApps.mfpShareFailedTxt : dialogs.errorNoConnection);
};

/**
 * Turns the sharing of the diary on or off. Loads the status again afterwards, because a request that was already running may
 * return the old one.
 */
const enableDiaryShareEpic: Epic = (actions, _store, { mfpService }) =>
  actions.pipe(
    ofType(enableMfpDiaryShare),
    mergeMap(({ payload: { diaryShare } }) =>
      mfpService.enableDiaryShare$({ diaryShare }).pipe(
        mergeMap(() => [changeMfpDiaryShare(diaryShare), succeeded(diaryShare), mfpGetStatus()]),
        answerFailure((failure) => [failed(diaryShare, failure), mfpGetStatus()]),
        startWithEndWith(storeMfpEnableInProgress(true), storeMfpEnableInProgress(false)),
      ),
    ),
  );

export const mfpDiaryShareRootEpic = combineEpics(enableDiaryShareEpic);
