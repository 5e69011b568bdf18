import { debounceTime, map, retry, switchMap, take } from 'rxjs';
import { traceFailure } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import { checkMultipleGroups, loginFailed, updateGroups } from '@/feature/signIn/login/actions';

/** The lookup starts after this time without a keystroke, in milliseconds. */
const PAUSE = 500;

/**
 * Looks up the businesses of the entered email address. Most users can sign in without this list, so a failed lookup shows no
 * message. It is repeated after a failed sign-in.
 */
export const businessLookupEpic: Epic = (actions, _store, { groupService, WhiteLabel }) =>
  actions.pipe(
    ofType(checkMultipleGroups),
    debounceTime(PAUSE),
    switchMap(({ payload: { email } }) =>
      groupService.getList$(email, WhiteLabel.isStandaloneApp ? WhiteLabel.appCode() : null).pipe(
        retry({
          delay: (failure) => {
            traceFailure(failure);
            return actions.pipe(ofType(loginFailed), take(1));
          },
        }),
        map(({ groups }) => updateGroups(groups, email)),
      ),
    ),
  );
