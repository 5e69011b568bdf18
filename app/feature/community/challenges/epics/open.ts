import { filter, map, mergeMap, type Observable, of, takeUntil } from 'rxjs';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { answerFailure, BAD_REQUEST_CODE, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import { inPlace, isInPlace } from '@/core/requests/inPlace';
import { switchPer } from '@/core/requests/switchPer';
import { isFinalRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  getChallengeAction,
  handleChallengeFinishNotification,
  handleChallengeThresholdNotification,
  openChallengeRulesTab,
  openChallengeScreen,
  setChallengeDetails,
  setOpeningChallenge,
} from '@/feature/community/challenges/actions';
import { getChallengeScreenNavAction } from '@/feature/community/challenges/challengeScreen';
import { forgetChallenge } from '@/feature/community/challenges/epics/shared';
import { getChallengeDetails, getChallengeListItem } from '@/feature/community/challenges/selectors';
import { THRESHOLD_TOP_LEVEL } from '@/feature/community/challenges/types';
import { showSummaryLeaderboardChallenge, showSummaryThresholdChallenge } from '@/feature/progress/celebration/actions';

/**
 * Handles a failure to load a challenge. If the server no longer has the challenge, closes its screens and removes it from the
 * lists.
 */
const handleGetChallengeError = (challengeID: number, services: Services, isKnown = false) =>
  answerFailure((failure): Action[] => {
    if (isKnown && !isFinalRefusal(failure)) return [];
    const answer = getErrorResponseData(failure);
    const { title, subtitle } = strings.groupChallenges.noChallenge;
    const { unableToLoad } = strings.dialogs;
    if (answer?.code !== BAD_REQUEST_CODE) {
      return [showInfo(unableToLoad, answer?.message || unableToLoad)];
    }
    return [...forgetChallenge(challengeID, services), showInfo(title, subtitle)];
  });

const getChallengeEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(getChallengeAction),
    switchPer(
      ({ payload }) => payload.challengeID,
      (asked) => {
        const { challengeID } = asked.payload;
        const isKnown = isInPlace(asked) && getChallengeDetails(challengeID)(getState()) !== undefined;
        return services.groupChallengeService.get$(challengeID).pipe(
          map(({ challenge }) => setChallengeDetails(challenge)),
          handleGetChallengeError(challengeID, services, isKnown),
        );
      },
    ),
  );

type Opener =
  | typeof openChallengeScreen
  | typeof openChallengeRulesTab
  | typeof handleChallengeFinishNotification
  | typeof handleChallengeThresholdNotification;

export const openers: readonly Opener[] = [
  openChallengeScreen,
  openChallengeRulesTab,
  handleChallengeFinishNotification,
  handleChallengeThresholdNotification,
];

/**
 * Opens a challenge: at once if its record is in the store, otherwise after the response. A second press doesn't open it twice,
 * and opening another challenge cancels the first one.
 */
const openEpic =
  <Open extends Opener>(open: Open, show: (payload: ReturnType<Open>['payload']) => Action[]): Epic =>
  (actions, { getState }, services) =>
    actions.pipe(
      ofType(open as Opener),
      exhaustRepeats(({ payload }): Observable<Action> => {
        const { challenge: id } = payload;
        const isKnown = getChallengeDetails(id)(getState()) !== undefined;
        const listed = getChallengeListItem(id)(getState());
        if (isKnown || listed) {
          return of(
            ...(isKnown ? [] : [setChallengeDetails(listed)]),
            ...show(payload),
            inPlace(getChallengeAction(id)),
          );
        }
        return services.groupChallengeService.get$(id).pipe(
          untilScreenLeft(services),
          mergeMap(({ challenge }) => [setChallengeDetails(challenge), ...show(payload)]),
          handleGetChallengeError(id, services),
          takeUntil(
            actions.pipe(
              ofType(...openers),
              filter((other) => other.payload.challenge !== id),
            ),
          ),
          startWithEndWith<Action>(setOpeningChallenge(id, true), setOpeningChallenge(id, false)),
        );
      }),
    );

export const openEpics = combineEpics(
  getChallengeEpic,
  openEpic(openChallengeScreen, ({ challenge }) => [getChallengeScreenNavAction(challenge)]),
  openEpic(openChallengeRulesTab, ({ challenge }) => [
    getChallengeScreenNavAction(challenge, 'ChallengeRulesAndSettings'),
  ]),
  openEpic(handleChallengeFinishNotification, ({ challenge, currentPosition }) => [
    getChallengeScreenNavAction(challenge),
    ...(currentPosition && currentPosition <= 3 ? [showSummaryLeaderboardChallenge(challenge, currentPosition)] : []),
  ]),
  openEpic(handleChallengeThresholdNotification, ({ challenge, levelReached }) => [
    getChallengeScreenNavAction(challenge),
    ...(levelReached === THRESHOLD_TOP_LEVEL ? [showSummaryThresholdChallenge(challenge)] : []),
  ]),
);
