import { exhaustMap, groupBy, map, mergeMap, of } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { showInfo } from '@/core/requests/actions';
import { catchFailure } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { resetGroupData, resetPassword, resetSuccess, updateGroups } from '@/feature/signIn/login/actions';
import { isEmail, isNotEmpty } from '@/ui/inputs/inputValidators';

const texts = strings.resetPasswordScreen;
const failed = showInfo('', texts.genericError);

const resetPasswordEpic: Epic = (actions, _store, { userService }) =>
  actions.pipe(
    ofType(resetPassword),
    // A double tap sends only one email. Requests for different addresses run in parallel.
    groupBy(({ payload: { email, groupID } }) => `${groupID} ${email}`),
    mergeMap((requests) =>
      requests.pipe(
        exhaustMap(({ payload: { email, groupID } }) => {
          if (!isNotEmpty(email)) return of(showInfo(texts.errorEmptyTitle, texts.errorEmptyText));
          if (!isEmail(email)) return of(showInfo(texts.errorNotEmailTitle, texts.errorNotEmailText));
          return userService.retreivePassword(email, groupID).pipe(
            map((isSent) => (isSent ? resetSuccess() : failed)),
            catchFailure(failed),
          );
        }),
      ),
    ),
  );

const success: Epic = (actions, { dispatch }) =>
  actions.pipe(
    ofType(resetSuccess),
    map(() => showInfo(texts.successTitle, texts.successText, () => dispatch(resetGroupData()))),
  );

/**
 * Clears the list of businesses and closes the screen for resetting the password. If the user has already opened another
 * screen, that one stays.
 */
const resetGroup: Epic = (actions, _store, { NavigationService: { selectors } }) =>
  actions.pipe(
    ofType(resetGroupData),
    mergeMap(() => [updateGroups([]), ...(selectors.currentScreenName() === 'ResetPassword' ? [navigateBack()] : [])]),
  );

export const resetPasswordEpics = combineEpics(resetPasswordEpic, success, resetGroup);
