/*
 * Turns the request to see a meal's photos into a navigation to the photos screen, which slides in
 * vertically.
 */
import { map } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { openMealsListItemPhoto } from '@/feature/mealTracker/actions/mealList';

/**
 * The payload becomes the route's parameters. Since transition is spread last, a payload can't
 * replace it.
 */
const openPhotosEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openMealsListItemPhoto),
    map(({ payload }) =>
      navigateTo(RouteNames.MealsPhotos, { ...payload, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
    ),
  );

/** The meals of whole days. */
export const mealListEpics = combineEpics(openPhotosEpic);
