import { map } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { type Epic, ofType } from '@/core/store/epics';
import { openAddMealTabs, openNutrition, openNutritionScreen } from '@/feature/mealTracker/actions';

export const openAddMealTabsEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openAddMealTabs),
    map(({ payload: { date } }) =>
      navigateTo(RouteNames.MealTabs, {
        viewedDate: date[0],
        transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL },
      }),
    ),
  );

export const openNutritionEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openNutrition, openNutritionScreen),
    map(({ payload: { openVertical, ...day } }) => {
      const transition = openVertical ? { type: TRANSITION_TYPES.SLIDE_VERTICAL } : undefined;
      return navigateTo(RouteNames.MealsScreen, { ...day, transition });
    }),
  );
