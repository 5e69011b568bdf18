import { mergeMap } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { errorItemNotFound } from '@/core/itemNotFound/actions';
import { showInfo } from '@/core/requests/actions';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';

export const errorItemNotFoundEpic: Epic = (actions) =>
  actions.pipe(
    ofType(errorItemNotFound),
    mergeMap(({ payload: { errorMessage, shouldNavigateBack } }) => {
      const info = showInfo(strings.dialogs.errorRetrieve, errorMessage);
      return shouldNavigateBack ? [info, navigateBack()] : [info];
    }),
  );
