/*
 * Answers a signed-in user's request for challenges with the loading status, then with the records
 * and success, or with the error status.
 */
import { catchError, filter, mergeMap, startWith } from 'rxjs';
import { handleServerError } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { getListChallengeAction, setChallengeList, setChallengeListStatus } from '@/feature/groupChallenges/actions';

/**
 * Errors are caught inside the inner stream, so a failed request doesn't end the epic and later
 * requests still get through. mergeMap lets requests for several views run side by side. A request
 * made while signed out is dropped without any status.
 */
export const groupChallengesEpics: Epic = (actions, { getState }, { groupChallengeService, User }) =>
  actions.pipe(
    ofType(getListChallengeAction),
    filter(() => User.isSignedIn(getState())),
    mergeMap(({ payload: { view, role } }) =>
      groupChallengeService.getList$({ view, role }).pipe(
        mergeMap(({ challenges }) => [setChallengeList({ data: challenges, view }), setChallengeListStatus('success')]),
        catchError(handleServerError(strings.dialogs.errorUnableToLoad, [setChallengeListStatus('error')])),
        startWith(setChallengeListStatus('loading')),
      ),
    ),
  );
