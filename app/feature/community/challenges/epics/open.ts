import { filter, groupBy, map, mergeMap, switchMap, takeUntil } from 'rxjs';
import { whileThere } from '@/common/navigation/rememberScreen';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { answerFailure, BAD_REQUEST_CODE, getErrorResponseData } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  getChallengeAction,
  handleChallengeFinishNotification,
  handleChallengeThresholdNotification,
  openChallengeRulesTab,
  openChallengeScreen,
  setChallengeDetails,
  setChallengeListStatus,
} from '@/feature/community/challenges/actions';
import { getChallengeScreenNavAction } from '@/feature/community/challenges/challengeScreen';
import { THRESHOLD_TOP_LEVEL } from '@/feature/community/challenges/types';
import { showSummaryLeaderboardChallenge, showSummaryThresholdChallenge } from '@/feature/progress/celebration/actions';

/** A challenge that can't be loaded may be gone, so the lists that name it are out of date. */
const handleGetChallengeError = answerFailure((failure): Action[] => {
  const { code, message } = getErrorResponseData(failure) ?? {};
  const { title, subtitle } = strings.groupChallenges.noChallenge;
  const { unableToLoad } = strings.dialogs;
  return [
    setChallengeListStatus('error'),
    code === BAD_REQUEST_CODE ? showInfo(title, subtitle) : showInfo(unableToLoad, message || unableToLoad),
  ];
});

const getChallengeEpic: Epic = (actions, _store, { groupChallengeService }) =>
  actions.pipe(
    ofType(getChallengeAction),
    groupBy(({ payload }) => payload.challengeID),
    mergeMap((ofOne) =>
      ofOne.pipe(
        switchMap(({ payload: { challengeID } }) =>
          groupChallengeService.get$(challengeID).pipe(
            map(({ challenge }) => setChallengeDetails(challenge)),
            handleGetChallengeError,
          ),
        ),
      ),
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
 * Stores the challenge before its screen opens, which finds it there. A second tap opens nothing twice, and one on another
 * challenge opens that one alone.
 */
const openEpic =
  <Open extends Opener>(open: Open, show: (payload: ReturnType<Open>['payload']) => Action[]): Epic =>
  (actions, _store, services) =>
    actions.pipe(
      ofType(open as Opener),
      exhaustRepeats(({ payload }) =>
        services.groupChallengeService.get$(payload.challenge).pipe(
          whileThere(services),
          mergeMap(({ challenge }) => [setChallengeDetails(challenge), ...show(payload)]),
          handleGetChallengeError,
          takeUntil(
            actions.pipe(
              ofType(...openers),
              filter((other) => other.payload.challenge !== payload.challenge),
            ),
          ),
        ),
      ),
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
