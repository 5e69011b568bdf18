import {
  catchError,
  filter,
  groupBy,
  map,
  mergeMap,
  type Observable,
  of,
  retry,
  startWith,
  switchMap,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { RouteNames } from '@/common/navigation/routeNames';
import { leaveScreen } from '@/common/user/requests/leaveScreen';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { answerFailure, getErrorResponseData, handleServerError } from '@/core/requests/helpers';
import { orDone } from '@/core/requests/orDone';
import { pagesEpic } from '@/core/requests/pages';
import { isRefusal } from '@/core/server/isRefusal';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import {
  addChallengeParticipantsAction,
  addParticipantsByTagAction,
  clearChallengeParticipants,
  getLeaderboardParticipantListAction,
  getLeaderboardParticipantSnapshotListAction,
  getParticipantOverviewAction,
  getThresholdParticipantListAction,
  removeChallengeParticipant,
  removeChallengeParticipantAction,
  setChallengeOverview,
  setChallengeOverviewFetchStatus,
  setChallengeParticipants,
} from '@/feature/community/challenges/actions';
import { addByTagSuccessAlert } from '@/feature/community/challenges/addByTagSuccessAlert';
import { openParticipantList } from '@/feature/community/challenges/challengeScreen';
import { reloadParticipants } from '@/feature/community/challenges/epics/shared';
import { getChallengeDetails } from '@/feature/community/challenges/selectors';
import { ChallengeType, ITEMS_PER_PAGE, type LevelType } from '@/feature/community/challenges/types';

const { dialogs } = strings;

/** How long the typing of a name has to pause before it is searched for. */
const QUIET = 300;
/** How many of those before the participant their part of the leaderboard shows. */
const BEFORE_PARTICIPANT = 15;

/** Waits until nothing more is typed: the next search takes the place of this one. */
export const whenTyped = <Answer>(searchTerm: string, request: Observable<Answer>) =>
  searchTerm ? timer(QUIET).pipe(switchMap(() => request)) : request;

const participantListEpic = pagesEpic({
  first: [getLeaderboardParticipantSnapshotListAction, getThresholdParticipantListAction],
  next: getLeaderboardParticipantListAction,
  isNext: ({ payload }) => payload.requestType === 'more',
  getKey: ({ payload: { challengeID, list } }) => `${challengeID} ${list}`,
  getHeld: ({ groupChallenges }, { asked: { payload } }) =>
    groupChallenges.participants[payload.challengeID]?.[payload.list],
  idKey: 'userID',
  load: ({ asked, start }, state, { groupChallengeService, User }) => {
    const { challengeID, searchTerm, list } = asked.payload;
    const page = { challengeID, count: ITEMS_PER_PAGE, start };
    const leaderboard = { ...page, searchTerm: searchTerm || null, userID: null, reversed: false, preload: 0 };
    if (getLeaderboardParticipantSnapshotListAction.match(asked)) {
      const around = { ...leaderboard, userID: User.id(state, true), preload: BEFORE_PARTICIPANT };
      return groupChallengeService
        .getLeaderboardParticipantList$(around)
        .pipe(map(({ participants }) => ({ rows: participants, isLast: true })));
    }
    const request = getThresholdParticipantListAction.match(asked)
      ? groupChallengeService.getThresholdParticipantList$({
          ...page,
          level: list === 'all' ? undefined : (list as LevelType),
          searchTerm,
        })
      : groupChallengeService.getLeaderboardParticipantList$(leaderboard);
    return whenTyped(start ? '' : searchTerm, request).pipe(
      map(({ participants, total }) => ({ rows: participants, total })),
    );
  },
  tell: (change, { asked: { payload }, failure }) => {
    const { challengeID, list, searchTerm } = payload;
    return [
      // A list that was closed meanwhile stays away.
      ...(change.isGivenUp ? [] : [setChallengeParticipants({ challengeID, list, searchTerm, change })]),
      ...(failure ? [showInfo(dialogs.error, getErrorResponseData(failure)?.message || dialogs.unableToLoad)] : []),
    ];
  },
  until: (actions, key) =>
    actions.pipe(
      ofType(clearChallengeParticipants),
      filter(({ payload: { challengeID, list } }) => key === `${challengeID} ${list}`),
    ),
  isOwn: true,
});

/** What could not be loaded stays as it was, and nobody is told: the lists say it. */
const getParticipantOverviewEpic: Epic = (actions, _store, { groupChallengeService }) =>
  actions.pipe(
    ofType(getParticipantOverviewAction),
    groupBy(({ payload }) => payload.challengeID),
    mergeMap((ofOne) =>
      ofOne.pipe(
        switchMap(({ payload }) => {
          const { challengeID } = payload;
          const tell = (status: Status, code?: number) =>
            setChallengeOverviewFetchStatus({ challengeID, status: configFetchStatus(status, code) });
          return groupChallengeService.getParticipantOverview$(payload).pipe(
            map(({ levels }) => setChallengeOverview({ challengeID, levels })),
            answerFailure((failure) => [tell(Status.Error, getErrorResponseData(failure)?.code)]),
            startWith(tell(Status.Loading)),
          );
        }),
      ),
    ),
  );

/** More than may take part. */
const ALL = 1000;

/** The challenge's own list tells who takes part. */
const isParticipant$ = (challengeID: number, state: RootState, { groupChallengeService }: Services) => {
  const page = { challengeID, start: 0, count: ALL, searchTerm: null };
  const isLeaderboard = getChallengeDetails(challengeID)(state)?.challengeType === ChallengeType.leaderBoard;
  const list$ = isLeaderboard
    ? groupChallengeService.getLeaderboardParticipantList$({ ...page, userID: null, reversed: false, preload: 0 })
    : groupChallengeService.getThresholdParticipantList$(page);
  return list$.pipe(
    map(({ participants }) => {
      const ids = new Set(participants.map(({ userID }) => userID));
      return (userID: number) => ids.has(userID);
    }),
  );
};

const addParticipantsEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(addChallengeParticipantsAction),
    exhaustRepeats(({ payload }) => {
      const { challengeID, userIDs } = payload;
      const leave = leaveScreen(services, RouteNames.ChallengeAddParticipants);
      return services.groupChallengeService.addParticipants$(payload).pipe(
        orDone(() => isParticipant$(challengeID, getState(), services).pipe(map((isIn) => userIDs.every(isIn)))),
        tap(() => services.InfoBlock.showAddedBlock()),
        mergeMap(() => [...leave(), ...reloadParticipants(getState(), challengeID)]),
        catchError(handleServerError(dialogs.unableToLoad)),
      );
    }),
  );

const addByTagEpic: Epic = (actions, { getState }, { groupChallengeService }) =>
  actions.pipe(
    ofType(addParticipantsByTagAction),
    exhaustRepeats(({ payload }) => {
      const { challengeID } = payload;
      return groupChallengeService.addParticipantsByTag$(payload).pipe(
        // Whoever is in already isn't added again, so after a lost answer the server can be asked once more how it stands.
        retry({ count: 1, delay: (failure) => (isRefusal(failure) ? throwError(() => failure) : of(true)) }),
        tap(addByTagSuccessAlert),
        mergeMap(() => [
          openParticipantList(challengeID),
          qlUsageThrowEvent(EVENT_ACTION.CHALLENGE_MASS_ADD_BY_TAG_DIALOGUE_SUBMIT, { challengeID }),
          ...reloadParticipants(getState(), challengeID),
        ]),
        catchError(handleServerError(dialogs.unableToLoad)),
      );
    }),
  );

const removeParticipantEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(removeChallengeParticipantAction),
    exhaustRepeats(({ payload }) =>
      services.groupChallengeService.removeParticipants$(payload).pipe(
        orDone(() =>
          isParticipant$(payload.challengeID, getState(), services).pipe(map((isIn) => !isIn(payload.userID))),
        ),
        tap(() => services.InfoBlock.showRemovedBlock()),
        mergeMap(() => [removeChallengeParticipant(payload), ...reloadParticipants(getState(), payload.challengeID)]),
        catchError(handleServerError(dialogs.unableToLoad)),
      ),
    ),
  );

export const participantEpics = combineEpics(
  participantListEpic,
  getParticipantOverviewEpic,
  addParticipantsEpic,
  addByTagEpic,
  removeParticipantEpic,
);
