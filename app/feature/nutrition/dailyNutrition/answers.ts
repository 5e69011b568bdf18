import { calculateFoodsSummaryAndMacroSplit } from '@/common/nutrition/foods';
import {
  type DailyNutrition,
  type Food,
  type LoggedMeal,
  type MealFoodEntry,
  MealNames,
  type MealTemplatePage,
  MealTemplateType,
  type SavedMealEntry,
  type SavedMealListItem,
} from '@/common/nutrition/types';
import { readList } from '@/core/server/readList';

/* Adds default values for the fields that the server leaves out. */

const toFoodEntry = (food: MealFoodEntry): MealFoodEntry => ({
  ...food,
  name: food.name ?? '',
  unit: food.unit ?? '',
  amount: food.amount ?? 0,
  calories: food.calories ?? 0,
  proteins: food.proteins ?? 0,
  carbs: food.carbs ?? 0,
  fat: food.fat ?? 0,
});

const toMeal = (meal: LoggedMeal): LoggedMeal => ({
  ...meal,
  name: meal.name in MealNames ? meal.name : MealNames.snacks,
  foods: meal.foods?.map(toFoodEntry),
});

export const toDay = ({ meals = [], ...day }: DailyNutrition): DailyNutrition => ({
  ...day,
  meals: readList(meals, toMeal, 'mealGuid'),
});

/** Leaves out foods without a serving, because they can't be logged. */
export const toFoods = (foods?: Food[]) =>
  readList(foods, 'foodId', 'serving')
    .map((food) => ({
      ...food,
      name: food.name ?? '',
      serving: food.serving.map(({ name = '', amount = 1, nutrients = [], ...serving }) => ({
        ...serving,
        name,
        amount,
        nutrients,
      })),
    }))
    .filter(({ serving }) => serving.length > 0);

const toListItem = <Item extends SavedMealListItem>(item: Item): Item => ({
  ...item,
  mealName: item.mealName ?? '',
  templateType: item.templateType ?? MealTemplateType.system,
});

export const toTemplatePage = ({ mealTemplates, total }: Partial<MealTemplatePage>): MealTemplatePage => {
  const items = readList(mealTemplates, toListItem, 'mealTemplateId');
  return { mealTemplates: items, total: total ?? items.length };
};

export const toEntry = (entry: SavedMealEntry): SavedMealEntry => {
  const foods = entry.foods?.map(toFoodEntry) ?? [];
  return {
    ...(entry.caloriesSummary === undefined && calculateFoodsSummaryAndMacroSplit(foods)),
    ...toListItem(entry),
    foods,
  };
};
