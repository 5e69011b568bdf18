/*
 * Gives four tabs one interface to their picked meals, though each keeps them in its own part of
 * the store. The origin is the key on both sides: it finds the list to read in `selected` and the
 * action creators to call in `changes`. A change goes out as an action, and the new selection
 * comes back through the selectors.
 */
import { useMemo } from 'react';
import { useDispatch } from 'react-redux';
import type { RecipeOrigin, SelectedMeal } from '@/common/nutrition/types';
import type { Action } from '@/core/store/action';
import { useAppSelector } from '@/core/store/select';
import * as recipes from '@/feature/mealTracker/actions/clientRecipes';
import * as discover from '@/feature/mealTracker/actions/discover';
import * as past from '@/feature/mealTracker/actions/pastMeals';
import * as saved from '@/feature/mealTracker/actions/savedMeals';
import { getClientRecipesSelectedMeals } from '@/feature/mealTracker/selectors/clientRecipes';
import { getDiscoverSelectedMeals } from '@/feature/mealTracker/selectors/discover';
import { getPastSelectedMeals } from '@/feature/mealTracker/selectors/meals';
import { getSavedSelectedMeals } from '@/feature/mealTracker/selectors/savedMeals';

/**
 * The ids are `any` because the action creators of the tabs don't all share one signature. The
 * compiler therefore won't notice an id that is handed to the wrong tab.
 */
type Changes = {
  select: (id: any) => Action;
  multiply: (id: any, multiplier: number) => Action;
  clear: () => Action;
};

/**
 * The keys must match those of `selected` in the hook. An origin that is in one table alone could
 * be read but not changed, or the reverse.
 */
const changes: Partial<Record<RecipeOrigin, Changes>> = {
  tabRecent: {
    select: past.setPastSelectedMeals,
    multiply: past.setPastSelectedMealMultiplier,
    clear: past.clearPastSelectedMeals,
  },
  tabDiscover: {
    select: discover.setDiscoverSelectedMeals,
    multiply: discover.setDiscoverSelectedMealMultiplier,
    clear: discover.clearDiscoverSelectedMeals,
  },
  tabFavorite: {
    select: saved.setSavedSelectedMeals,
    multiply: saved.setSavedSelectedMealMultiplier,
    clear: saved.clearSavedSelectedMeals,
  },
  tabRecipes: {
    select: recipes.setClientRecipesSelectedMeals,
    // This creator takes one object where the others take two arguments, so it is wrapped to fit
    // `Changes`.
    multiply: (id: number, multiplier) => recipes.setClientRecipesSelectedMealMultiplier({ id, multiplier }),
    clear: recipes.clearClientRecipesSelectedMeals,
  },
};

/**
 * One shared array, so that an origin without a selection gives the same reference on every call
 * and doesn't look changed to memos and effects. Callers must not add to it.
 */
const NONE: SelectedMeal[] = [];

/** The meals that are picked to be logged. Each tab has its own; recipes that come from elsewhere have none. */
export const useSelectedMeals = () => {
  const dispatch = useDispatch();
  const tabRecent = useAppSelector(getPastSelectedMeals);
  const tabDiscover = useAppSelector(getDiscoverSelectedMeals);
  const tabFavorite = useAppSelector(getSavedSelectedMeals);
  const tabRecipes = useAppSelector(getClientRecipesSelectedMeals);

  // The returned functions keep their identity until one of the four selections changes. A pick in
  // one tab therefore renews all of them, also for users of another tab.
  return useMemo(() => {
    const selected: Partial<Record<RecipeOrigin, SelectedMeal[]>> = { tabRecent, tabDiscover, tabFavorite, tabRecipes };
    // An origin that `changes` lacks gives `undefined` through the optional calls below, and then
    // nothing is dispatched.
    const send = (action?: Action) => action && dispatch(action);
    return {
      getSelectedMeals: (origin: RecipeOrigin) => selected[origin] ?? NONE,
      /** Picks the meal, or puts it back. */
      setSelectedMeal: (origin: RecipeOrigin, id: SelectedMeal['id']) => send(changes[origin]?.select(id)),
      setSelectedMultiplier: (origin: RecipeOrigin, id: SelectedMeal['id'], multiplier: number) =>
        send(changes[origin]?.multiply(id, multiplier)),
      clearSelectedMeals: (origin: RecipeOrigin) => send(changes[origin]?.clear()),
    };
  }, [dispatch, tabRecent, tabDiscover, tabFavorite, tabRecipes]);
};
