import { catchError, filter, ignoreElements, mergeMap, of, startWith, tap } from 'rxjs';
import { backTo, popToTop } from '@/common/navigation/actions';
import { closeScreenWhere } from '@/common/navigation/closeScreenOf';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import {
  answerFailure,
  BAD_REQUEST_CODE,
  getErrorResponseData,
  handleServerError,
  startWithEndWith,
} from '@/core/requests/helpers';
import { switchPer } from '@/core/requests/switchPer';
import { RefusalCode } from '@/core/server/refusalCodes';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  addChallengeAction,
  deleteChallengeAction,
  getListChallengeAction,
  joinChallengeAction,
  leaveChallengeAction,
  setChallengeAction,
  setChallengeList,
  setChallengeListStatus,
  setChangingChallenge,
} from '@/feature/community/challenges/actions';
import { forgetChallenge } from '@/feature/community/challenges/epics/shared';
import { getChallengeOverviewTotalParticipants } from '@/feature/community/challenges/selectors';

const { dialogs, groupChallenges } = strings;

const getListEpic: Epic = (actions, { getState }, { groupChallengeService, User }) =>
  actions.pipe(
    ofType(getListChallengeAction),
    filter(() => User.isSignedIn(getState())),
    // A new request for a view cancels the last one. Otherwise an old response could hide that the user has joined a challenge.
    switchPer(
      ({ payload }) => payload.view,
      ({ payload: { view, role } }) =>
        groupChallengeService.getList$({ view, role }).pipe(
          mergeMap(({ challenges }) => [
            setChallengeList({ data: challenges, view }),
            setChallengeListStatus({ view, status: 'success' }),
          ]),
          catchError((failure) => {
            const failed = [setChallengeListStatus({ view, status: 'error' })];
            // Shows a message only if the server has responded. Otherwise users without a connection would see a message at
            // every visit to the home screen, which loads this list.
            return getErrorResponseData(failure) ? handleServerError(dialogs.unableToLoad, failed)(failure) : failed;
          }),
          startWith(setChallengeListStatus({ view, status: 'loading' })),
        ),
    ),
  );

const addChallengeEpic: Epic = (actions, { getState }, { groupChallengeService }) =>
  actions.pipe(
    ofType(addChallengeAction),
    mergeMap(({ payload }) =>
      groupChallengeService
        .add$(payload, getState().groupChallenges.challengeList.data.mineIds ?? [])
        .pipe(ignoreElements(), catchError(handleServerError(dialogs.error))),
    ),
  );

const setChallengeEpic: Epic = (actions, _store, { groupChallengeService }) =>
  actions.pipe(
    ofType(setChallengeAction),
    mergeMap(({ payload }) =>
      groupChallengeService.set$(payload).pipe(ignoreElements(), catchError(handleServerError(dialogs.unableToLoad))),
    ),
  );

/** Treats a request as done if another leader has already deleted the challenge. */
const unlessGone = catchError((failure) => {
  if (getErrorResponseData(failure)?.code !== BAD_REQUEST_CODE) throw failure;
  return of(undefined);
});

/**
 * Closes the screen of a challenge that the user has left or deleted. If they have already opened another screen, that one
 * stays.
 */
const leadOut = (challengeID: number, services: Services, way: Action) =>
  closeScreenWhere(({ challenge }) => challenge === challengeID, [RouteNames.ChallengeDetails], services, [way]);

/** Shows a loading indicator on the screens with this challenge until the change has ended. */
const whileChanging = (challengeID: number) =>
  startWithEndWith<Action>(
    setChangingChallenge({ challengeID, isChanging: true }),
    setChangingChallenge({ challengeID, isChanging: false }),
  );

const deleteChallengeEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(deleteChallengeAction),
    mergeMap(({ payload: { challengeID } }) =>
      services.groupChallengeService
        .delete$(challengeID, getChallengeOverviewTotalParticipants(challengeID)(getState()))
        .pipe(
          unlessGone,
          tap(() => services.InfoBlock.showDeletedBlock()),
          mergeMap(() => [
            ...leadOut(challengeID, services, backTo(RouteNames.TrainerMain)),
            ...forgetChallenge(challengeID, services),
            getListChallengeAction('mine'),
          ]),
          catchError(handleServerError(dialogs.error)),
          whileChanging(challengeID),
        ),
    ),
  );

const joinChallengeEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(joinChallengeAction),
    mergeMap(({ payload: { challengeID } }) =>
      services.groupChallengeService.join$(challengeID).pipe(
        tap(() => services.InfoBlock.showJoinedBlock()),
        // Reloads the list of all challenges, and that of the user's own ones, which the home screen shows.
        mergeMap(() => [getListChallengeAction('all'), getListChallengeAction('mine')]),
        answerFailure((failure) => [showInfo(dialogs.uableToJoin, getErrorResponseData(failure)?.message)]),
        whileChanging(challengeID),
      ),
    ),
  );

const leaveChallengeEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(leaveChallengeAction),
    mergeMap(({ payload: { challengeID } }) =>
      services.groupChallengeService.leave$(challengeID).pipe(
        unlessGone,
        mergeMap(() => [getListChallengeAction('mine'), ...leadOut(challengeID, services, popToTop())]),
        catchError((failure) => {
          const { title, message } = groupChallenges.rulesAndSettings.lastLeaderPrompt;
          const isLastLeader = getErrorResponseData(failure)?.code === RefusalCode.lastChallengeLeader;
          return isLastLeader ? [showInfo(title, message)] : handleServerError(dialogs.unableToLoad)(failure);
        }),
        whileChanging(challengeID),
      ),
    ),
  );

export const challengeEpics = combineEpics(
  reloadEpic([RouteNames.ChallengeList], () => getListChallengeAction('all')),
  getListEpic,
  addChallengeEpic,
  setChallengeEpic,
  deleteChallengeEpic,
  joinChallengeEpic,
  leaveChallengeEpic,
);
