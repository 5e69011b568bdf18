import * as Group from '@/common/group/selectors';
import type { MealFilters } from '@/common/nutrition/mealFilters';
import { formatMealSearchTerm } from '@/common/nutrition/mealTexts';
import { type MealLibraryRequest, TemplateTypes } from '@/common/nutrition/types';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import {
  getClientRecipesFilters,
  getClientRecipesSearchTerm,
} from '@/feature/nutrition/mealTracker/selectors/clientRecipes';
import {
  getDiscoverMealsFilters,
  getDiscoverMealsSearchTerm,
} from '@/feature/nutrition/mealTracker/selectors/discover';

const narrow = ({ excludes, mealTypes, tags, prepTime }: MealFilters) => ({
  excludes,
  mealTypes,
  tags,
  prepareTime: prepTime,
});

export const getDiscoverFetchRequestData = (state: RootState, start: number, count: number): MealLibraryRequest => {
  const { group, system } = TemplateTypes;
  return {
    groupId: User.groupID(state),
    start,
    count,
    filters: {
      ...narrow(getDiscoverMealsFilters(state)),
      templateTypes: Group.showSystemMealsInDiscoverTab(state) ? [group, system] : [group],
    },
    sort: 'lastModified',
    searchTerm: formatMealSearchTerm(getDiscoverMealsSearchTerm(state)),
  };
};

export const getFetchClientRecipesListRequestData = (
  state: RootState,
  start: number,
  count: number,
): MealLibraryRequest => ({
  userId: User.id(state, true),
  start,
  count,
  filters: { ...narrow(getClientRecipesFilters(state)), templateTypes: [TemplateTypes.client] },
  sort: 'lastModified',
  searchTerm: formatMealSearchTerm(getClientRecipesSearchTerm(state)),
  groupId: null,
});
