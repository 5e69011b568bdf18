import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { Food, FoodServing, MealFoodType } from '@/common/nutrition/types';
import { nutritionPaths as paths } from '@/feature/nutrition/dailyNutrition/paths';
import { type Api, type Call, Refusal } from '../api';
import { daysOf } from '../nutritionDays';
import { addFood, type KeptFood } from '../seed/foods';
import { findManaged } from './user';

const isOf = (userID: number, { ownerID }: KeptFood) => ownerID === undefined || ownerID === userID;
const isSeen = (userID: number) => (food: KeptFood) => isOf(userID, food) && !food.isGone;
/** Converts a food to a response. Only custom foods that haven't been deleted can be edited. */
const toAnswer = ({ barcode, ownerID, isGone, ...food }: KeptFood): Food => ({
  ...food,
  ...(ownerID && !isGone && { isCustom: true }),
});

const find = ({ business }: Call, userID: number, foodId: number) => {
  const food = business.foods.find((one) => one.foodId === foodId && isOf(userID, one));
  if (!food) throw new Refusal(404, 'This food is no longer there', 404);
  return food;
};
const pick = ({ business }: Call, userID: number, ids: readonly (number | undefined)[]) =>
  [...new Set(ids)].flatMap((id) => business.foods.find((food) => food.foodId === id && isSeen(userID)(food)) ?? []);

/** Finds foods whose names contain every word. Names that start with the first word come first, then verified foods. */
const search = ({ business }: Call, userID: number, term: string) => {
  const words = term.toLowerCase().split(' ').filter(Boolean);
  const begins = ({ name }: Food) => name.toLowerCase().startsWith(words[0]);
  const rank = (food: Food) => (begins(food) ? 0 : 2) + (food.isUsda ? 0 : 1);
  return business.foods
    .filter((food) => isSeen(userID)(food) && words.every((word) => food.name.toLowerCase().includes(word)))
    .sort((one, other) => rank(one) - rank(other));
};

const lists: Record<MealFoodType, (call: Call, userID: number, term: string) => KeptFood[]> = {
  recentFood: (call, userID) => {
    const meals = daysOf(call, userID, getAPIFormattedDate(dayjs().subtract(2, 'month')), '9999')
      .toReversed()
      .flatMap((day) => day.meals.toReversed());
    return pick(
      call,
      userID,
      meals.flatMap(({ foods }) => foods.map(({ foodId }) => foodId)),
    );
  },
  favoriteFood: (call, userID) => pick(call, userID, call.business.favoriteFoods[userID] ?? []),
  customFood: ({ business }, userID) =>
    business.foods.filter((food) => food.ownerID === userID && !food.isGone).toReversed(),
  searchFood: search,
};

const checkServing = ([serving]: FoodServing[] = []) => {
  if (!serving?.name || !(serving.amount > 0)) throw new Refusal(406, 'The serving has no amount', 406);
};

type Asked = { userID: number; type: MealFoodType; start: number; count: number; searchTerm?: string };
type Own = { userID: number; name: string; serving: FoodServing[] };
type One = { userID: number; foodId: number };

const without = ({ business }: Call, { userID, foodId }: One) => {
  business.favoriteFoods[userID] = business.favoriteFoods[userID]?.filter((id) => id !== foodId);
};
const findOwn = (call: Call<One>) => {
  const food = find(call, findManaged(call, call.body.userID).id, call.body.foodId);
  if (food.ownerID !== call.body.userID) throw new Refusal(403, 'This is nobody’s own food', 403);
  if (food.isGone) throw new Refusal(404, 'This food is no longer there', 404);
  return food;
};

export const foodsApi: Api = {
  [paths.getFoodList]: (call: Call<Asked>) => {
    const { userID, type, start, count, searchTerm = '' } = call.body;
    const found = lists[type](call, findManaged(call, userID).id, searchTerm);
    return { foods: found.slice(start, start + count).map(toAnswer), total: found.length };
  },
  [paths.getFood]: (call: Call<One>) => toAnswer(find(call, findManaged(call, call.body.userID).id, call.body.foodId)),
  /** An unknown barcode returns an empty response instead of an error. */
  [paths.getFoodByBarcode]: ({ business, body }: Call<{ barcode: string }>) => {
    const food = business.foods.find(({ barcode }) => barcode === body.barcode);
    return food ? { food: toAnswer(food) } : {};
  },

  [paths.getFavoriteFood]: ({ business, body }: Call<One>) => ({
    isFavorite: business.favoriteFoods[body.userID]?.includes(body.foodId) ?? false,
  }),
  [paths.addFavoriteFood]: (call: Call<One>) => {
    const { userID, foodId } = call.body;
    find(call, findManaged(call, userID).id, foodId);
    without(call, call.body);
    call.business.favoriteFoods[userID] = [foodId, ...(call.business.favoriteFoods[userID] ?? [])];
  },
  [paths.deleteFavoriteFood]: (call: Call<One>) => {
    findManaged(call, call.body.userID);
    without(call, call.body);
  },

  [paths.addCustomFood]: (call: Call<Own>) => {
    const { userID, name, serving } = call.body;
    checkServing(serving);
    return { foodId: addFood(call.business, { ownerID: findManaged(call, userID).id, name, serving }).foodId };
  },
  /** Replaces a custom food with a new one, because meals keep the old version. */
  [paths.setCustomFood]: (call: Call<Own & One>) => {
    const { userID, name, serving } = call.body;
    checkServing(serving);
    const old = findOwn(call);
    const added = addFood(call.business, { ownerID: userID, name, serving });
    const favorites = call.business.favoriteFoods[userID];
    call.business.favoriteFoods[userID] = favorites?.map((id) => (id === old.foodId ? added.foodId : id));
    old.isGone = true;
    return { foodId: added.foodId };
  },
  [paths.deleteCustomFood]: (call: Call<One>) => {
    const old = findOwn(call);
    without(call, call.body);
    old.isGone = true;
  },
};
