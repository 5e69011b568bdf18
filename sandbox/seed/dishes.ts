import type { MealName } from '@/common/nutrition/types';
import type { Look } from '../dish';
import { between, lot, pick } from './form';

export type Dish = Look & {
  name: string;
  /** Of a usual serving; all but the energy in grams. */
  calories: number;
  protein: number;
  carbs: number;
  fat: number;
};

const dish = (
  name: string,
  [calories, protein, carbs, fat]: [number, number, number, number],
  layers: Look['layers'],
  ground?: string,
): Dish => ({ name, calories, protein, carbs, fat, layers, ground });

const porridge = '#E6D3AC';
const yogurt = '#FBF8F1';
const rice = '#F1EEE4';

/** What the clients eat. */
export const dishes: Record<MealName, Dish[]> = {
  breakfast: [
    dish(
      'Porridge with berries',
      [390, 14, 60, 10],
      [
        ['oat', 50, 30],
        ['blueberry', 9, 16],
        ['strawberry', 4, 9],
      ],
      porridge,
    ),
    dish(
      'Avocado toast with egg',
      [430, 19, 34, 24],
      [
        ['toast', 2, 15],
        ['avocado', 5, 15],
        ['egg', 1, 0, 42, 42],
      ],
    ),
    dish(
      'Yogurt with banana and nuts',
      [360, 22, 41, 12],
      [
        ['banana', 7, 17],
        ['nut', 12, 25],
      ],
      yogurt,
    ),
    dish(
      'Pancakes',
      [510, 17, 72, 17],
      [
        ['pancake', 1, 0],
        ['butter', 1, 0],
        ['blueberry', 5, 9, 66, 66],
      ],
    ),
  ],
  lunch: [
    dish(
      'Garden salad with egg',
      [420, 21, 24, 26],
      [
        ['leaf', 34, 27],
        ['paleLeaf', 20, 24],
        ['tomato', 5, 20],
        ['egg', 2, 14],
      ],
    ),
    dish(
      'Chicken and rice bowl',
      [560, 43, 62, 14],
      [
        ['grain', 110, 30],
        ['chicken', 2, 12, 42, 44],
        ['broccoli', 4, 9, 65, 62],
      ],
      rice,
    ),
    dish(
      'Chickpea stew',
      [480, 19, 66, 15],
      [
        ['chickpea', 26, 26],
        ['carrot', 8, 22],
        ['leaf', 3, 7],
      ],
      '#D9793A',
    ),
    dish(
      'Noodles with shrimp',
      [530, 32, 68, 13],
      [
        ['noodle', 30, 20],
        ['shrimp', 5, 16],
        ['bean', 4, 20],
      ],
      '#E9C877',
    ),
  ],
  dinner: [
    dish(
      'Salmon with potatoes',
      [590, 39, 44, 28],
      [
        ['potato', 6, 11, 37, 62],
        ['salmon', 1, 0, 52, 38],
        ['bean', 5, 8, 66, 62],
      ],
    ),
    dish(
      'Pasta with tomatoes',
      [620, 22, 92, 17],
      [
        ['noodle', 42, 21],
        ['tomato', 7, 17],
        ['leaf', 3, 6],
      ],
      '#EBCB78',
    ),
    dish(
      'Steak with broccoli',
      [640, 48, 31, 34],
      [
        ['steak', 1, 0, 46, 39],
        ['broccoli', 6, 11, 62, 64],
        ['potato', 4, 7, 35, 64],
      ],
    ),
    dish(
      'Tofu curry',
      [540, 25, 63, 20],
      [
        ['grain', 40, 14, 34, 50],
        ['tofu', 8, 14, 61, 50],
        ['carrot', 4, 14, 60, 50],
        ['leaf', 2, 5, 62, 42],
      ],
      '#DFA43D',
    ),
  ],
  snacks: [
    dish(
      'Apple and nuts',
      [230, 5, 28, 12],
      [
        ['apple', 5, 16, 44, 46],
        ['nut', 12, 10, 64, 64],
      ],
    ),
    dish(
      'Berries',
      [120, 2, 27, 1],
      [
        ['strawberry', 11, 22],
        ['blueberry', 16, 22],
      ],
    ),
  ],
};

/** The same one whenever somebody asks for the meal of this day. */
export const dishOf = (meal: MealName, ...seeds: number[]) => pick(dishes[meal], ...seeds);

const names = ['breakfast', 'lunch', 'dinner', 'snacks'] as const;

/** What the meals of a day add up to, by the id of its entry. Nobody has had their dinner yet when somebody looks at today. */
export const nutritionOf = (userID: number, id: number, date: string, isToday: boolean) => {
  const eaten = isToday ? names.slice(0, 1) : names;
  const had = eaten.map((name) => dishOf(name, id));
  // Some need more than others, and nobody eats the same every day.
  const servings = between(0.95, 1.35, lot(userID, 7)) * between(0.88, 1.14, lot(id));
  const addUp = (part: 'calories' | 'protein' | 'carbs' | 'fat') =>
    Math.round(had.reduce((sum, dish) => sum + dish[part], 0) * servings);
  const meals = eaten.map((mealGuid, index) => ({ mealGuid, modifiedAt: date, hasImage: lot(id, index) < 0.7 }));
  return {
    calories: addUp('calories'),
    proteinGrams: addUp('protein'),
    carbsGrams: addUp('carbs'),
    fatGrams: addUp('fat'),
    ...(lot(id, 9) < 0.35 && { mealPhoto: { id }, meals }),
  };
};
