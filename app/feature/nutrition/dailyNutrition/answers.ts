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
import { listIn, readList } from '@/core/server/readList';

/* Adds default values for the fields that the server leaves out, and converts amounts that it sends as texts. */

const toFoodEntry = (food: MealFoodEntry): MealFoodEntry => ({
  ...food,
  name: food.name ?? '',
  unit: food.unit ?? '',
  amount: Number(food.amount ?? 0),
  calories: Number(food.calories ?? 0),
  proteins: Number(food.proteins ?? 0),
  carbs: Number(food.carbs ?? 0),
  fat: Number(food.fat ?? 0),
});

const toMeal = (meal: LoggedMeal): LoggedMeal => ({
  ...meal,
  ...(!(meal.name in MealNames) && { name: MealNames.snacks, newerName: meal.name }),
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
        amount: Number(amount),
        nutrients: nutrients.map(({ nutrNo, nutrVal }) => ({
          nutrNo: Number(nutrNo),
          // An amount that is missing is unknown, and not 0.
          nutrVal: nutrVal === undefined ? undefined : Number(nutrVal),
        })),
      })),
    }))
    .filter(({ serving }) => serving.length > 0);

const toListItem = <Item extends SavedMealListItem>(item: Item): Item => ({
  ...item,
  mealName: item.mealName ?? '',
  templateType: item.templateType ?? MealTemplateType.system,
});

export const toTemplatePage = (page: Partial<MealTemplatePage>): MealTemplatePage => {
  const mealTemplates = readList(listIn(page, 'mealTemplates'), toListItem, 'mealTemplateId');
  return { mealTemplates, total: page.total ?? mealTemplates.length };
};

export const toEntry = (entry: SavedMealEntry): SavedMealEntry => {
  const foods = entry.foods?.map(toFoodEntry) ?? [];
  return {
    ...(entry.caloriesSummary === undefined && calculateFoodsSummaryAndMacroSplit(foods)),
    ...toListItem(entry),
    foods,
  };
};
