/*
 * Turns the two partner app actions into navigation to the matching screens. Components only
 * dispatch an action and needn't know the route, and both epics leave the file as one.
 */
import { map } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { redirectToFitbit, redirectToMFP } from '@/feature/healthSync/actions';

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
