import type { RootState } from '@/core/store/state';
import { savedMealsIdList } from '@/feature/nutrition/mealTracker/selectors/savedMeals';

const branch = ({ mealTracker }: RootState) => mealTracker.discoverMeals;

export const getDiscoverMealsAllIds = (state: RootState) => branch(state).allIds;
export const getDiscoverMealsById = (state: RootState) => branch(state).mealsById;
export const getDiscoverMealsTotal = (state: RootState) => branch(state).total;
export const getDiscoverFetchMealStatus = (state: RootState) => branch(state).fetchStatus;
export const getDiscoverMealsFilters = (state: RootState) => branch(state).filters;
export const getDiscoverMealsInProgress = (state: RootState) => branch(state).inProgress;
export const getDiscoverMealsSearchTerm = (state: RootState) => branch(state).searchTerm;
export const getDiscoverSelectedMeals = (state: RootState) => branch(state).selectedMeals;
/** Whether the template is one of the client's favourites. Uses the list of favourites until the server has answered. */
export const getFavoriteMealState = (id: number) => (state: RootState) =>
  branch(state).favorites[id] ?? savedMealsIdList(state).includes(id);
