import { convertToUtc } from '@/common/dates/dateHelpers';
import { formatNumber } from '@/common/nutrition/formatNumber';
import type { MealFoodEntry } from '@/common/nutrition/types';
import { groceryListPaths as paths } from '@/feature/nutrition/mealPlanner/paths';
import type {
  GroceryItemCheck,
  GroceryListAnswer,
  GroceryListFood,
  GroceryListRequest,
  GroceryListSpecialFood,
} from '@/feature/nutrition/mealPlanner/types/grocery';
import { type Api, type Call, Refusal } from '../api';
import { findTemplate } from './mealTemplates';
import { findManaged } from './user';

/** The food groups of the U.S. Department of Agriculture. Other foods are listed as uncategorised. */
const categories: [id: number, foods: RegExp][] = [
  [1600, /peanut butter|chickpea|lentil|tofu|hummus|soy sauce/i],
  [100, /^milk|yogurt|egg|cheddar|cheese|^butter/i],
  [400, /\boil/i],
  [500, /chicken|turkey/i],
  [600, /sauce|soup/i],
  [800, /oats/i],
  [900, /berries|banana|apple|orange|avocado/i],
  [1000, /pork/i],
  [1100, /lettuce|tomato|broccoli|carrot|onion|beans|potato|pepper/i],
  [1200, /nuts|coconut/i],
  [1300, /steak|beef/i],
  [1500, /salmon|shrimp|tuna/i],
  [1800, /bread|tortilla|pancake/i],
  [1900, /honey|chocolate/i],
  [2000, /rice|pasta|noodle|quinoa/i],
];
const categoryOf = (name: string) => categories.find(([, foods]) => foods.test(name))?.[0] ?? 0;

/** Removes the way of cooking from a food's name, because people buy it raw. */
const toBuy = (name: string) => name.replace(/, (cooked|boiled|baked|roasted|grilled)$/, '').replace(', white', '');

const generate = (call: Call<GroceryListRequest>): Required<GroceryListAnswer> => {
  const { numberOfPeople, mealTemplates } = call.body;
  const next = () => ++call.business.nextGroceryID;
  const foods = new Map<string, GroceryListFood>();
  const specialFoods: GroceryListSpecialFood[] = [];
  const add = ({ foodId, name, unit, amount }: MealFoodEntry, servings: number) => {
    const key = `${foodId ?? name} ${unit}`;
    const found = foods.get(key);
    const sum = formatNumber((found?.amount ?? 0) + amount * servings, 2);
    if (found) Object.assign(found, { amount: sum, groceryListItemId: [...found.groceryListItemId, next()] });
    else {
      const categoryId = categoryOf(name);
      const food = { id: next(), name: toBuy(name), unit, amount: sum, categoryId, isChecked: false };
      foods.set(key, { ...food, groceryListItemId: [next()] });
    }
  };
  for (const { mealTemplateId, multiplier } of mealTemplates.flatMap(({ meals }) => meals)) {
    const template = findTemplate(call, mealTemplateId);
    const recipeServingAmount = template.recipeServingAmount || 1;
    for (const food of template.foods) add(food, (multiplier * numberOfPeople) / recipeServingAmount);
    if (template.manualFoods) {
      specialFoods.push({
        groceryFoodId: next(),
        specialMealName: template.mealName,
        manualMealText: template.manualFoods,
        recipeServingAmount,
        amountOfServingsToBuy: multiplier * numberOfPeople,
        isChecked: false,
      });
    }
  }
  return {
    groceryListId: next(),
    createdAt: convertToUtc(new Date()),
    numberOfPeople,
    isMealUpdated: false,
    selectedDays: mealTemplates.map(({ dayIndex }) => dayIndex),
    foods: [...foods.values()],
    specialFoods,
  };
};

const find = ({ business, account }: Call, groceryListId: number) => {
  const [userID, list] =
    Object.entries(business.groceryLists).find(([, one]) => one?.groceryListId === groceryListId) ?? [];
  if (!list) throw new Refusal(404, 'This list has been deleted', 404);
  findManaged({ business, account } as Call, Number(userID));
  return { userID: Number(userID), list };
};

export const groceryListsApi: Api = {
  [paths.generate]: (call: Call<GroceryListRequest>): GroceryListAnswer => {
    const { userId, numberOfPeople, mealTemplates } = call.body;
    findManaged(call, userId);
    if (!(numberOfPeople >= 1 && numberOfPeople <= 6) || !mealTemplates.length) {
      throw new Refusal(406, 'There is nothing to buy', 406);
    }
    const list = generate(call);
    call.business.groceryLists[userId] = list;
    return list;
  },
  [paths.get]: (call: Call<{ userId: number }>): GroceryListAnswer => {
    const list = call.business.groceryLists[findManaged(call, call.body.userId).id];
    if (!list) throw new Refusal(404, 'There is no grocery list', 404);
    return list;
  },
  [paths.delete]: (call: Call<{ groceryListId: number }>) => {
    call.business.groceryLists[find(call, call.body.groceryListId).userID] = undefined;
  },
  [paths.checkItem]: (call: Call<GroceryItemCheck>) => {
    const { groceryListId, groceryListItemId: ids, foodType, isChecked } = call.body;
    const { foods, specialFoods } = find(call, groceryListId).list;
    const found =
      foodType === 'ingredient'
        ? foods.filter((food) => food.groceryListItemId.some((id) => ids.includes(id)))
        : specialFoods.filter(({ groceryFoodId }) => ids.includes(groceryFoodId));
    if (!found.length) throw new Refusal(404, 'This is no longer on the list', 404);
    for (const food of found) food.isChecked = isChecked;
  },
  [paths.checkAllItems]: (call: Call<{ groceryListId: number; isChecked: boolean }>) => {
    const { foods, specialFoods } = find(call, call.body.groceryListId).list;
    for (const food of [...foods, ...specialFoods]) food.isChecked = call.body.isChecked;
  },
};
