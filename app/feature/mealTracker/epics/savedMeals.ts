/*
 * Opens the two screens on which a saved meal's texts are edited: the description slides in as a
 * page, the name fades in as a modal. Payloads are handed on as route parameters.
 */
import { map } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { openSavedMealDescription, showFavoriteMealNameModal } from '@/feature/mealTracker/actions/savedMeals';

const openDescriptionEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openSavedMealDescription),
    map(({ payload }) =>
      navigateTo(RouteNames.SavedMealsEditDescription, {
        ...payload,
        transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL },
      }),
    ),
  );

/**
 * Also reached when saving a meal fails because its name is taken; the payload then carries
 * isError: true.
 */
const showNameEpic: Epic = (actions) =>
  actions.pipe(
    ofType(showFavoriteMealNameModal),
    map(({ payload }) =>
      navigateTo(RouteNames.FavoriteMealNameModal, {
        ...payload,
        transition: { type: TRANSITION_TYPES.FADE, modal: true },
      }),
    ),
  );

/** The client's favourite meals. */
export const savedMealsEpic = combineEpics(openDescriptionEpic, showNameEpic);
