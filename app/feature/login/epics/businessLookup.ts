import { debounceTime, map, switchMap } from 'rxjs';
import { catchFailure } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import { checkMultipleGroups, updateGroups } from '@/feature/login/actions';

/** Milliseconds without a keystroke after which the e-mail counts as typed. */
const PAUSE = 500;

/** What fails leaves the list as it is: the user can sign in without it. */
export const businessLookupEpic: Epic = (actions, _store, { groupService, WhiteLabel }) =>
  actions.pipe(
    ofType(checkMultipleGroups),
    debounceTime(PAUSE),
    switchMap(({ payload: { email } }) =>
      groupService.getList$(email, WhiteLabel.isStandaloneApp ? WhiteLabel.appCode() : null).pipe(
        map(({ groups }) => updateGroups(groups)),
        catchFailure(),
      ),
    ),
  );
