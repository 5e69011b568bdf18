import { useMemo } from 'react';
import { useDispatch } from 'react-redux';
import type { RecipeOrigin, SelectedMeal } from '@/common/nutrition/types';
import type { Action } from '@/core/store/action';
import { useAppSelector } from '@/core/store/select';
import { selections } from '@/feature/nutrition/mealTracker/selectedMeals';
import { getClientRecipesSelectedMeals } from '@/feature/nutrition/mealTracker/selectors/clientRecipes';
import { getDiscoverSelectedMeals } from '@/feature/nutrition/mealTracker/selectors/discover';
import { getPastSelectedMeals } from '@/feature/nutrition/mealTracker/selectors/meals';
import { getSavedSelectedMeals } from '@/feature/nutrition/mealTracker/selectors/savedMeals';

const NONE: SelectedMeal[] = [];

/** The meals that are selected for logging in all tabs. */
export const useSelectedMeals = () => {
  const dispatch = useDispatch();
  const tabRecent = useAppSelector(getPastSelectedMeals);
  const tabDiscover = useAppSelector(getDiscoverSelectedMeals);
  const tabFavorite = useAppSelector(getSavedSelectedMeals);
  const tabRecipes = useAppSelector(getClientRecipesSelectedMeals);

  return useMemo(() => {
    const selected: Partial<Record<RecipeOrigin, SelectedMeal[]>> = { tabRecent, tabDiscover, tabFavorite, tabRecipes };
    const send = (action?: Action) => action && dispatch(action);
    return {
      getSelectedMeals: (origin: RecipeOrigin) => selected[origin] ?? NONE,
      /** Selects or deselects the meal. */
      setSelectedMeal: (origin: RecipeOrigin, id: SelectedMeal['id']) => send(selections[origin]?.toggle(id)),
      setSelectedMultiplier: (origin: RecipeOrigin, id: SelectedMeal['id'], multiplier: number) =>
        send(selections[origin]?.multiply(id, multiplier)),
      clearSelectedMeals: (origin: RecipeOrigin) => send(selections[origin]?.clear()),
    };
  }, [dispatch, tabRecent, tabDiscover, tabFavorite, tabRecipes]);
};
