import { catchError, filter, map, mergeMap, type Observable, startWith, switchMap, tap, timer } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { endForm } from '@/common/workflow/endForm';
import { showInfo } from '@/core/requests/actions';
import { configFetchStatus, Status } from '@/core/requests/fetchStatus';
import { answerFailure, getErrorCode, getErrorResponseData, handleServerError } from '@/core/requests/helpers';
import { pagesEpic } from '@/core/requests/pages';
import { switchPer } from '@/core/requests/switchPer';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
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
import { openers } from '@/feature/community/challenges/epics/open';
import { reloadParticipants } from '@/feature/community/challenges/epics/shared';
import { ITEMS_PER_PAGE, type LevelType } from '@/feature/community/challenges/types';

const { dialogs } = strings;

/** A search begins when the user has stopped typing for this many milliseconds. */
const QUIET = 300;
/** The excerpt of a leaderboard begins this many places before the signed-in participant. */
const BEFORE_PARTICIPANT = 15;

/** Delays a search while the user is typing, so that the next search can replace it. */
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
  store: (change, { asked: { payload }, state, failure }) => {
    const { challengeID, list, searchTerm } = payload;
    const answer = getErrorResponseData(failure);
    // If the server didn't respond, an empty list shows the error itself. All other failures need a message.
    const needsMessage = failure && (answer || state.groupChallenges.participants[challengeID]?.[list]?.rows.length);
    return [
      // A cancelled load must not bring back a list that was closed in the meantime.
      ...(change.isGivenUp ? [] : [setChallengeParticipants({ challengeID, list, searchTerm, change })]),
      ...(needsMessage ? [showInfo(dialogs.error, answer?.message || dialogs.unableToLoad)] : []),
    ];
  },
  until: (actions, key) =>
    actions.pipe(
      ofType(clearChallengeParticipants),
      filter(({ payload: { challengeID, list } }) => key === `${challengeID} ${list}`),
    ),
  isOwn: true,
});

/** Loads the overview. If this fails, the old overview stays and no message appears, because the lists show the error. */
const getParticipantOverviewEpic: Epic = (actions, _store, { groupChallengeService }) =>
  actions.pipe(
    ofType(getParticipantOverviewAction),
    switchPer(
      ({ payload }) => payload.challengeID,
      ({ payload }) => {
        const { challengeID } = payload;
        const setStatus = (status: Status, code?: number) =>
          setChallengeOverviewFetchStatus({ challengeID, status: configFetchStatus(status, code) });
        return groupChallengeService.getParticipantOverview$(payload).pipe(
          map(({ levels }) => setChallengeOverview({ challengeID, levels })),
          answerFailure((failure) => [setStatus(Status.Error, getErrorCode(failure))]),
          startWith(setStatus(Status.Loading)),
        );
      },
    ),
  );

const addParticipantsEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(addChallengeParticipantsAction),
    mergeMap(({ payload }) => {
      const { challengeID } = payload;
      return services.groupChallengeService.addParticipants$(payload).pipe(
        tap(() => services.InfoBlock.showAddedBlock()),
        endForm(services, () => reloadParticipants(getState(), challengeID)),
        catchError(handleServerError(dialogs.unableToLoad)),
      );
    }),
  );

const addByTagEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(addParticipantsByTagAction),
    mergeMap(({ payload }) => {
      const { challengeID } = payload;
      return services.groupChallengeService.addParticipantsByTag$(payload).pipe(
        tap(addByTagSuccessAlert),
        endForm(
          services,
          () => [
            qlUsageThrowEvent(EVENT_ACTION.CHALLENGE_MASS_ADD_BY_TAG_DIALOGUE_SUBMIT, { challengeID }),
            ...reloadParticipants(getState(), challengeID),
          ],
          { lead: () => [navigateBack(), openParticipantList(challengeID)] },
        ),
        catchError(handleServerError(dialogs.unableToLoad)),
      );
    }),
  );

const removeParticipantEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(removeChallengeParticipantAction),
    mergeMap(({ payload }) =>
      services.groupChallengeService.removeParticipants$(payload).pipe(
        tap(() => services.InfoBlock.showRemovedBlock()),
        mergeMap(() => [removeChallengeParticipant(payload), ...reloadParticipants(getState(), payload.challengeID)]),
        catchError(handleServerError(dialogs.unableToLoad)),
      ),
    ),
  );

const { ChallengeDetails, ChallengeParticipantList } = RouteNames;

export const participantEpics = combineEpics(
  reloadEpic(
    [ChallengeParticipantList, ChallengeDetails],
    // Reloads the participants of an open challenge, because it may have begun or ended in the meantime.
    ({ challenge }, state) => reloadParticipants(state, challenge),
    // Also reloads the participants when a notification opens a challenge that is already open.
    ...openers,
  ),
  participantListEpic,
  getParticipantOverviewEpic,
  addParticipantsEpic,
  addByTagEpic,
  removeParticipantEpic,
);
