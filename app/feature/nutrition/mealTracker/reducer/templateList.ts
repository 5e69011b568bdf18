import { noFilters } from '@/common/nutrition/noFilters';
import type { MealTemplatePage, SavedMealListItem, SelectedMeal } from '@/common/nutrition/types';
import { Status } from '@/core/requests/fetchStatus';
import { keepSelected } from '@/feature/nutrition/mealTracker/reducer/selectedMeals';
import type { TemplateList } from '@/feature/nutrition/mealTracker/types';

export const noTemplates: TemplateList = {
  allIds: [],
  mealsById: {},
  total: 0,
  fetchStatus: Status.Success,
  filters: noFilters,
  searchTerm: '',
  inProgress: false,
  selectedMeals: [],
};

type Meals = Record<number, SavedMealListItem>;
const byId = (templates: readonly SavedMealListItem[]): Meals =>
  Object.fromEntries(templates.map((meal) => [meal.mealTemplateId, meal]));

/** Replaces the list with the first page. Keeps the records of selected meals. */
export const firstPage = (
  { mealTemplates, total }: MealTemplatePage,
  old: Meals,
  selected: readonly SelectedMeal[],
) => ({
  allIds: mealTemplates.map(({ mealTemplateId }) => mealTemplateId),
  meals: { ...keepSelected(old, selected), ...byId(mealTemplates) },
  total,
});

/**
 * Adds a page to the list. If a meal was added on the server since the previous page was loaded, this page repeats a meal. So
 * removes duplicates.
 */
export const nextPage = ({ mealTemplates, total }: MealTemplatePage, allIds: readonly number[], old: Meals) => ({
  allIds: [...new Set([...allIds, ...mealTemplates.map(({ mealTemplateId }) => mealTemplateId)])],
  meals: { ...old, ...byId(mealTemplates) },
  total,
});
