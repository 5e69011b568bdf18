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

/** Sharing fails mostly because the client hasn't made the diary public, which only the partner's app can do. */
const failed = (isOn: boolean, failure: unknown) => {
  const refusal = getErrorResponseData(failure);
  if (!isOn) return showInfo(dialogs.error, refusal?.message || dialogs.errorSave);
  return showInfo(connectApps.mfpShareFailedTitle, refusal ? connectApps.mfpShareFailedTxt : dialogs.errorNoConnection);
};

/** What is asked for the status meanwhile may be told how it was before, so it is asked again. */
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

/** The sharing of MyFitnessPal's diary. */
export const mfpDiaryShareRootEpic = combineEpics(enableDiaryShareEpic);
