import { catchError, filter, map, mergeMap, startWith } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { handleServerError } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  getListChallengeAction,
  handleChallengeFinishNotification,
  handleChallengeThresholdNotification,
  openChallengeRulesTab,
  openChallengeScreen,
  setChallengeList,
  setChallengeListStatus,
} from '@/feature/community/challenges/actions';
import { getChallengeScreenNavAction } from '@/feature/community/challenges/challengeScreen';

const getListEpic: Epic = (actions, { getState }, { groupChallengeService, User }) =>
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

const openChallengeEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openChallengeScreen, handleChallengeFinishNotification, handleChallengeThresholdNotification),
    map(({ payload: { challenge } }) => getChallengeScreenNavAction(challenge)),
  );

const openRulesEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openChallengeRulesTab),
    mergeMap(({ payload: { challenge } }) => [
      getChallengeScreenNavAction(challenge),
      navigateTo(RouteNames.ChallengeRulesAndSettings, { challenge }),
    ]),
  );

export const groupChallengesEpics = combineEpics(getListEpic, openChallengeEpic, openRulesEpic);
