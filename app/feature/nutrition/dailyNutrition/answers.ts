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

/* Gives what the server sends its whole form: it leaves out whatever it doesn't know. */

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

/** Without a serving there is nothing to log of a food. */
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
