import { map, mergeMap } from 'rxjs';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import { getStartEndDateByNumberOfMonth } from '@/common/graphs/windows';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  openHealthDataGraph,
  redirectToFitbit,
  redirectToMFP,
  resetGraph,
  setGraphConfig,
} from '@/feature/progress/healthSync/actions';

const FIRST_DURATION = 3;

export const openHealthDataGraphEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openHealthDataGraph),
    mergeMap(({ payload: type }) => [
      // The days of another kind don't belong here.
      resetGraph(),
      setGraphConfig({
        type,
        duration: FIRST_DURATION,
        ...getStartEndDateByNumberOfMonth(getCurrentDate(), FIRST_DURATION),
      }),
      navigateTo(RouteNames.HealthDataGraph),
    ]),
  );

const redirectToFitbitEpic: Epic = (actions) =>
  actions.pipe(
    ofType(redirectToFitbit),
    map(() => navigateTo(RouteNames.FitbitApp)),
  );

const redirectToMFPEpic: Epic = (actions) =>
  actions.pipe(
    ofType(redirectToMFP),
    map(() => navigateTo(RouteNames.MfpApp)),
  );

export const partnerAppsEpic = combineEpics(redirectToFitbitEpic, redirectToMFPEpic);
