import { catchError, filter, groupBy, ignoreElements, map, mergeMap, of, startWith, switchMap, tap } from 'rxjs';
import { backTo, popToTop } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import {
  answerFailure,
  BAD_REQUEST_CODE,
  getErrorResponseData,
  handleServerError,
  startWithEndWith,
} from '@/core/requests/helpers';
import { orDone } from '@/core/requests/orDone';
import { RefusalCode } from '@/core/server/refusalCodes';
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
  setLeavingChallenge,
} from '@/feature/community/challenges/actions';

const { dialogs, groupChallenges } = strings;

const getListEpic: Epic = (actions, { getState }, { groupChallengeService, User }) =>
  actions.pipe(
    ofType(getListChallengeAction),
    filter(() => User.isSignedIn(getState())),
    // Who has just joined isn't told by an older answer that they haven't.
    groupBy(({ payload }) => payload.view),
    mergeMap((ofView) =>
      ofView.pipe(
        switchMap(({ payload: { view, role } }) =>
          groupChallengeService.getList$({ view, role }).pipe(
            mergeMap(({ challenges }) => [
              setChallengeList({ data: challenges, view }),
              setChallengeListStatus('success'),
            ]),
            catchError((failure) => {
              const failed = [setChallengeListStatus('error')];
              // Homes load the list by themselves, and nobody wants to read at each return there that they are offline.
              return getErrorResponseData(failure) ? handleServerError(dialogs.unableToLoad, failed)(failure) : failed;
            }),
            startWith(setChallengeListStatus('loading')),
          ),
        ),
      ),
    ),
  );

const addChallengeEpic: Epic = (actions, _store, { groupChallengeService }) =>
  actions.pipe(
    ofType(addChallengeAction),
    exhaustRepeats(({ payload }) =>
      groupChallengeService.add$(payload).pipe(ignoreElements(), catchError(handleServerError(dialogs.error))),
    ),
  );

const setChallengeEpic: Epic = (actions, _store, { groupChallengeService }) =>
  actions.pipe(
    ofType(setChallengeAction),
    exhaustRepeats(({ payload }) =>
      groupChallengeService.set$(payload).pipe(ignoreElements(), catchError(handleServerError(dialogs.unableToLoad))),
    ),
  );

/** Another leader has deleted it, or the answer to the first try got lost: what is wished for is so. */
const unlessGone = catchError((failure) => {
  if (getErrorResponseData(failure)?.code !== BAD_REQUEST_CODE) throw failure;
  return of(undefined);
});

const deleteChallengeEpic: Epic = (actions, _store, { groupChallengeService, InfoBlock }) =>
  actions.pipe(
    ofType(deleteChallengeAction),
    exhaustRepeats(({ payload }) =>
      groupChallengeService.delete$(payload.challengeID).pipe(
        unlessGone,
        tap(() => InfoBlock.showDeletedBlock()),
        mergeMap(() => [backTo(RouteNames.TrainerMain), getListChallengeAction('mine')]),
        catchError(handleServerError(dialogs.error)),
        startWithEndWith(setLeavingChallenge(true), setLeavingChallenge(false)),
      ),
    ),
  );

/** The challenge itself tells whether the user is in it. */
const isInChallenge$ = (challengeID: number, { groupChallengeService }: Pick<Services, 'groupChallengeService'>) =>
  groupChallengeService.get$(challengeID).pipe(map(({ challenge }) => Boolean(challenge.singedInRole)));

const joinChallengeEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(joinChallengeAction),
    exhaustRepeats(({ payload: { challengeID } }) =>
      services.groupChallengeService.join$(challengeID).pipe(
        orDone(() => isInChallenge$(challengeID, services)),
        tap(() => services.InfoBlock.showJoinedBlock()),
        // The home shows the user's own.
        mergeMap(() => [getListChallengeAction('all'), getListChallengeAction('mine')]),
        answerFailure((failure) => [
          showInfo(dialogs.uableToJoin, getErrorResponseData(failure)?.message ?? dialogs.errorNoConnection),
        ]),
      ),
    ),
  );

const leaveChallengeEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(leaveChallengeAction),
    exhaustRepeats(({ payload: { challengeID } }) =>
      services.groupChallengeService.leave$(challengeID).pipe(
        orDone(() => isInChallenge$(challengeID, services).pipe(map((isIn) => !isIn))),
        unlessGone,
        mergeMap(() => [getListChallengeAction('mine'), popToTop()]),
        catchError((failure) => {
          const { title, message } = groupChallenges.rulesAndSettings.lastLeaderPrompt;
          const isLastLeader = getErrorResponseData(failure)?.code === RefusalCode.lastChallengeLeader;
          return isLastLeader ? [showInfo(title, message)] : handleServerError(dialogs.unableToLoad)(failure);
        }),
        startWithEndWith(setLeavingChallenge(true), setLeavingChallenge(false)),
      ),
    ),
  );

export const challengeEpics = combineEpics(
  getListEpic,
  addChallengeEpic,
  setChallengeEpic,
  deleteChallengeEpic,
  joinChallengeEpic,
  leaveChallengeEpic,
);
