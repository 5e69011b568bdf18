/*
 * Turns the video workout's actions into billing requests and navigation. A credit check puts its
 * progress and result into the store, where `useStreamCredit` reads them to allow or refuse the
 * video. Reports of used minutes go out without any action coming back, and opening the live feed
 * list becomes a navigation.
 */
import { concat, ignoreElements, map, mergeMap, of } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { catchFailure } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { workoutCreditEnable, workoutCreditProgress } from '@/feature/training/workoutTracker/actions';
import {
  checkVideoWorkoutCredit,
  openLiveFeedList,
  useVideoWorkoutCredit,
} from '@/feature/training/workoutVideo/actions';
import { CreditType } from '@/feature/training/workoutVideo/types';

/**
 * `concat` keeps the order: the result is stored before progress turns false. Otherwise
 * `useStreamCredit` would see a finished check without credit and briefly refuse the video. A
 * response without `avaliable` counts as no credit.
 */
const checkBillingCreditEpic: Epic = (actions, _store, { billingService }) =>
  actions.pipe(
    ofType(checkVideoWorkoutCredit),
    mergeMap(({ payload: { videoLength } }) =>
      concat(
        of(workoutCreditProgress(true)),
        billingService.checkCredit$(CreditType.VideoStream, videoLength).pipe(
          map(({ data }) => workoutCreditEnable(data.avaliable === true)),
          catchFailure(workoutCreditEnable(false)),
        ),
        of(workoutCreditProgress(false)),
      ),
    ),
  );

/**
 * `mergeMap` lets reports overlap. Each one carries just the minutes added since the previous
 * report, so cancelling a pending request for a newer one would lose minutes.
 */
const useBillingCreditEpic: Epic = (actions, _store, { billingService }) =>
  actions.pipe(
    ofType(useVideoWorkoutCredit),
    mergeMap(({ payload: { id, startVideo, duration } }) =>
      // biome-ignore lint/correctness/useHookAtTopLevel: not a React hook, despite its name
      billingService
        .useCredit$(CreditType.VideoStream, { mediaID: id, startVideo, duration })
        .pipe(ignoreElements(), catchFailure()),
    ),
  );

const openLiveFeedListEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openLiveFeedList),
    map(({ payload }) => navigateTo(RouteNames.LiveFeedList, payload)),
  );

export const videoWorkoutEpics = combineEpics(checkBillingCreditEpic, useBillingCreditEpic, openLiveFeedListEpic);
