import type { RecipeOrigin, SelectedMeal } from '@/common/nutrition/types';
import { finishSpecificWorkflow } from '@/common/workflow/actions';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import * as recipes from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import * as discover from '@/feature/nutrition/mealTracker/actions/discover';
import * as past from '@/feature/nutrition/mealTracker/actions/pastMeals';
import * as saved from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { getClientRecipesSelectedMeals } from '@/feature/nutrition/mealTracker/selectors/clientRecipes';
import { getDiscoverSelectedMeals } from '@/feature/nutrition/mealTracker/selectors/discover';
import { getPastSelectedMeals } from '@/feature/nutrition/mealTracker/selectors/meals';
import { getSavedSelectedMeals } from '@/feature/nutrition/mealTracker/selectors/savedMeals';
import type { MealTabsType } from '@/feature/nutrition/mealTracker/types';

type Selection = {
  /** The tab that shows the selection. */
  tab: MealTabsType;
  read: (state: RootState) => SelectedMeal[];
  /** Selects or deselects the meal. */
  toggle: (id: any) => Action;
  multiply: (id: any, multiplier: number) => Action;
  clear: () => Action;
};

/** The meals that are selected for logging. Each tab has its own selection. Recipes from other screens have none. */
export const selections: Partial<Record<RecipeOrigin, Selection>> = {
  tabRecent: {
    tab: 'pastMeals',
    read: getPastSelectedMeals,
    toggle: past.setPastSelectedMeals,
    multiply: past.setPastSelectedMealMultiplier,
    clear: past.clearPastSelectedMeals,
  },
  tabDiscover: {
    tab: 'discover',
    read: getDiscoverSelectedMeals,
    toggle: discover.setDiscoverSelectedMeals,
    multiply: discover.setDiscoverSelectedMealMultiplier,
    clear: discover.clearDiscoverSelectedMeals,
  },
  tabFavorite: {
    tab: 'favorites',
    read: getSavedSelectedMeals,
    toggle: saved.setSavedSelectedMeals,
    multiply: saved.setSavedSelectedMealMultiplier,
    clear: saved.clearSavedSelectedMeals,
  },
  tabRecipes: {
    tab: 'recipes',
    read: getClientRecipesSelectedMeals,
    toggle: recipes.setClientRecipesSelectedMeals,
    multiply: (id: number, multiplier) => recipes.setClientRecipesSelectedMealMultiplier({ id, multiplier }),
    clear: recipes.clearClientRecipesSelectedMeals,
  },
};

/**
 * Returns the key of a tab's form. The app treats the selected meals of a tab as the entries of a form. The key contains the
 * client, so that a pending request for one client doesn't block the form of another.
 */
export const formOf = (origin: RecipeOrigin, userID: number) => `${origin}_${userID}`;

/** Deselects the meals of all tabs and removes the state of their forms. Skips the forms for which `isKept` returns true. */
export const forgetPicks = (userID: number, isKept: (form: string) => boolean = () => false): Action[] =>
  Object.entries(selections).flatMap(([origin, { clear }]) => {
    const form = formOf(origin as RecipeOrigin, userID);
    return isKept(form) ? [] : [clear(), finishSpecificWorkflow(form)];
  });

export type PickedIds = readonly (SelectedMeal['id'] | undefined)[];

/** Deselects these meals after they were logged. Otherwise the next press on "Log" would log them again. */
export const putBackMeals = (state: RootState, origin: RecipeOrigin, ids: PickedIds): Action[] => {
  const selection = selections[origin];
  if (!selection) return [];
  return selection
    .read(state)
    .filter(({ id }) => ids.includes(id))
    .map(({ id }) => selection.toggle(id));
};

/** Returns the first tab in which a meal is selected. Doesn't count the `logged` meals of the tab `origin`. */
export const findPickedTab = (state: RootState, origin?: RecipeOrigin, logged: PickedIds = []) =>
  Object.entries(selections).find(([name, { read }]) =>
    read(state).some(({ id }) => name !== origin || !logged.includes(id)),
  )?.[1].tab;
