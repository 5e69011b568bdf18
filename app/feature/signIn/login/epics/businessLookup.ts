import { debounceTime, map, retry, switchMap, take } from 'rxjs';
import { traceFailure } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import { checkMultipleGroups, loginFailed, updateGroups } from '@/feature/signIn/login/actions';

/** Milliseconds without a keystroke after which the e-mail counts as typed. */
const PAUSE = 500;

/**
 * Most people can sign in without the list, so a failed lookup isn't told. Those who can't are known by their failed
 * sign-in: then it is looked up again.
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
