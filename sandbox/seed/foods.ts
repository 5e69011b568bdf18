/*
 * Builds the food database of the sandbox and turns its foods into entries for meals. Two tables
 * with values for 100 grams are expanded once, when the module loads: the basics become verified
 * foods, and each product becomes one food per brand. The seed gives the business its own copy of
 * both lists, then adds custom foods and favourites for one client. Meals take basics through
 * `toIngredient`, which reads the module's list and so works without a seeded business.
 */
import { formatNumber } from '@/common/nutrition/formatNumber';
import { servingToSampleServing } from '@/common/nutrition/servings';
import type { Food, FoodServing, MealFoodEntry } from '@/common/nutrition/types';
import { people } from '@/common/testing/people';
import type { Business, Seed } from '../business';

/**
 * A food, either for all users or a custom one of `ownerID`. A changed or deleted food gets `isGone`: it disappears from all
 * lists, but meals that contain it still need it.
 */
export type KeptFood = Food & { barcode?: string; ownerID?: number; isGone?: boolean };

declare module '../business' {
  interface Business {
    /**
     * In the order of creation. Deleted foods stay in the list with `isGone`, so whoever lists
     * foods has to filter them.
     */
    foods: KeptFood[];
    /**
     * Holds the id given out last: `addFood` raises it before using it.
     */
    nextFoodID: number;
    /** The ids of each user's favourite foods, the latest first. */
    favoriteFoods: Record<number, number[] | undefined>;
  }
}

/** The numbers of the nutrients in the columns below, from the food database of the U.S. Department of Agriculture. */
const COLUMNS = [208, 203, 204, 205, 606, 291, 269, 307, 601, 301, 303, 306, 401];
/**
 * The weight of one unit in grams, except for 'g' and 'ml', which `toServing` treats as 100 units.
 */
type Unit = [name: string, grams: number];
/**
 * The values for 100 grams: calories, protein, fat, carbs, saturated fat, fiber, sugar (in grams), sodium, cholesterol,
 * calcium, iron, potassium and vitamin C (in milligrams).
 */
type Row = [name: string, values: number[], ...units: Unit[]];

/**
 * The 100 matches the basis of the tables, so this serving has the values of the row unchanged.
 */
const grams: Unit = ['g', 100];
const ounce: Unit = ['oz', 28.35];

/**
 * The order decides the ids, from 1001 for oats to 1049 for orange juice, so new foods belong at
 * the end. `satisfies` checks the rows but keeps the exact keys, which `FoodKey` needs; a type
 * annotation would turn them into plain strings.
 */
const basics = {
  oats: ['Oats, rolled', [379, 13.2, 6.5, 67.7, 1.1, 10.1, 1, 6, 0, 52, 4.3, 362, 0], ['cup', 81], ['tbsp', 5], grams],
  milk: ['Milk, 2% fat', [50, 3.3, 2, 4.8, 1.3, 0, 5.1, 47, 8, 120, 0, 140, 0.2], ['cup', 244], ['fl oz', 30.5], grams],
  yogurt: ['Greek yogurt, plain', [59, 10.2, 0.4, 3.6, 0.1, 0, 3.2, 36, 5, 110, 0.1, 141, 0], ['cup', 245], grams],
  egg: ['Egg, boiled', [155, 12.6, 10.6, 1.1, 3.3, 0, 1.1, 124, 373, 50, 1.2, 126, 0], ['egg', 50], grams],
  bread: ['Bread, whole wheat', [252, 12.5, 3.5, 42.7, 0.7, 6, 4.3, 455, 0, 161, 2.5, 254, 0], ['slice', 32], grams],
  pancake: ['Pancake', [227, 6.4, 9.7, 28.3, 2.1, 0.9, 5.2, 439, 59, 219, 1.8, 132, 0.3], ['pancake', 38], grams],
  butter: ['Butter', [717, 0.9, 81.1, 0.1, 51.4, 0, 0.1, 643, 215, 24, 0, 24, 0], ['tbsp', 14.2], ['tsp', 4.7], grams],
  honey: ['Honey', [304, 0.3, 0, 82.4, 0, 0.2, 82.1, 4, 0, 6, 0.4, 52, 0.5], ['tbsp', 21], ['tsp', 7], grams],
  peanutButter: ['Peanut butter', [588, 25, 50, 20, 10.3, 6, 9.2, 17, 0, 43, 1.9, 649, 0], ['tbsp', 16], grams],
  banana: [
    'Banana',
    [89, 1.1, 0.3, 22.8, 0.1, 2.6, 12.2, 1, 0, 5, 0.3, 358, 8.7],
    ['banana', 118],
    ['cup', 150],
    grams,
  ],
  blueberries: ['Blueberries', [57, 0.7, 0.3, 14.5, 0, 2.4, 10, 1, 0, 6, 0.3, 77, 9.7], ['cup', 148], grams],
  strawberries: ['Strawberries', [32, 0.7, 0.3, 7.7, 0, 2, 4.9, 1, 0, 16, 0.4, 153, 58.8], ['cup', 152], grams],
  apple: ['Apple', [52, 0.3, 0.2, 13.8, 0, 2.4, 10.4, 1, 0, 6, 0.1, 107, 4.6], ['apple', 182], ['cup', 125], grams],
  orange: ['Orange', [47, 0.9, 0.1, 11.8, 0, 2.4, 9.4, 0, 0, 40, 0.1, 181, 53.2], ['orange', 131], grams],
  nuts: ['Mixed nuts', [594, 17.3, 51.5, 25.3, 7, 9, 4.6, 12, 0, 70, 3.7, 597, 0.4], ounce, ['cup', 137], grams],
  chocolate: [
    'Dark chocolate',
    [598, 7.8, 42.6, 45.9, 24.5, 10.9, 24, 20, 3, 73, 11.9, 715, 0],
    ['square', 10],
    ounce,
    grams,
  ],
  chicken: [
    'Chicken breast, roasted',
    [165, 31, 3.6, 0, 1, 0, 0, 74, 85, 15, 1, 256, 0],
    ounce,
    grams,
    ['breast', 172],
  ],
  salmon: ['Salmon, baked', [206, 22.1, 12.4, 0, 2.5, 0, 0, 61, 63, 15, 0.3, 384, 3.7], ounce, grams, ['fillet', 170]],
  beef: ['Sirloin steak, grilled', [212, 29, 10, 0, 3.9, 0, 0, 57, 82, 16, 1.9, 370, 0], ounce, grams, ['steak', 227]],
  pork: ['Pork tenderloin, roasted', [143, 26.2, 3.5, 0, 1.2, 0, 0, 57, 73, 6, 1.2, 421, 0], ounce, grams],
  tofu: ['Tofu, firm', [144, 17.3, 8.7, 2.8, 1.3, 2.3, 0.6, 14, 0, 683, 2.7, 237, 0.2], ['cup', 252], grams],
  shrimp: ['Shrimp, cooked', [99, 24, 0.3, 0.2, 0.1, 0, 0, 111, 189, 70, 0.5, 259, 0], ounce, grams],
  tuna: ['Tuna, canned in water', [116, 25.5, 0.8, 0, 0.2, 0, 0, 247, 30, 11, 1.5, 237, 0], ['can', 165], ounce, grams],
  chickpeas: ['Chickpeas, cooked', [164, 8.9, 2.6, 27.4, 0.3, 7.6, 4.8, 7, 0, 49, 2.9, 291, 1.3], ['cup', 164], grams],
  lentils: ['Lentils, cooked', [116, 9, 0.4, 20.1, 0.1, 7.9, 1.8, 2, 0, 19, 3.3, 369, 1.5], ['cup', 198], grams],
  hummus: ['Hummus', [166, 7.9, 9.6, 14.3, 1.4, 6, 0.3, 379, 0, 38, 2.4, 228, 0], ['tbsp', 15], ['cup', 246], grams],
  rice: ['Rice, white, cooked', [130, 2.7, 0.3, 28.2, 0.1, 0.4, 0.1, 1, 0, 10, 1.2, 35, 0], ['cup', 158], grams],
  quinoa: ['Quinoa, cooked', [120, 4.4, 1.9, 21.3, 0.2, 2.8, 0.9, 7, 0, 17, 1.5, 172, 0], ['cup', 185], grams],
  pasta: ['Pasta, cooked', [158, 5.8, 0.9, 30.9, 0.2, 1.8, 0.6, 1, 0, 7, 1.3, 44, 0], ['cup', 140], grams],
  noodles: ['Rice noodles, cooked', [108, 1.8, 0.2, 24, 0, 1, 0, 19, 0, 4, 0.1, 4, 0], ['cup', 176], grams],
  tortilla: ['Tortilla, flour', [312, 8.2, 8, 50, 3.1, 3.2, 3.7, 736, 0, 163, 3.6, 155, 0], ['tortilla', 49], grams],
  potato: [
    'Potato, boiled',
    [87, 1.9, 0.1, 20.1, 0, 1.8, 0.9, 4, 0, 5, 0.3, 379, 13],
    ['potato', 136],
    ['cup', 156],
    grams,
  ],
  broccoli: ['Broccoli, cooked', [35, 2.4, 0.4, 7.2, 0.1, 3.3, 1.4, 41, 0, 40, 0.7, 293, 64.9], ['cup', 156], grams],
  lettuce: ['Romaine lettuce', [17, 1.2, 0.3, 3.3, 0, 2.1, 1.2, 8, 0, 33, 1, 247, 4], ['cup', 47], grams],
  tomato: ['Tomato', [18, 0.9, 0.2, 3.9, 0, 1.2, 2.6, 5, 0, 10, 0.3, 237, 13.7], ['tomato', 123], ['cup', 180], grams],
  carrot: ['Carrot', [41, 0.9, 0.2, 9.6, 0, 2.8, 4.7, 69, 0, 33, 0.3, 320, 5.9], ['carrot', 61], ['cup', 122], grams],
  beans: ['Green beans, cooked', [35, 1.9, 0.3, 7.9, 0.1, 3.2, 3.6, 1, 0, 44, 0.7, 146, 9.7], ['cup', 125], grams],
  pepper: ['Bell pepper', [31, 1, 0.3, 6, 0, 2.1, 4.2, 4, 0, 7, 0.4, 211, 127.7], ['pepper', 119], ['cup', 149], grams],
  onion: ['Onion', [40, 1.1, 0.1, 9.3, 0, 1.7, 4.2, 4, 0, 23, 0.2, 146, 7.4], ['onion', 110], ['cup', 160], grams],
  avocado: [
    'Avocado',
    [160, 2, 14.7, 8.5, 2.1, 6.7, 0.7, 7, 0, 12, 0.6, 485, 10],
    ['avocado', 201],
    ['cup', 150],
    grams,
  ],
  oil: ['Olive oil', [884, 0, 100, 0, 13.8, 0, 0, 2, 0, 1, 0.6, 1, 0], ['tbsp', 13.5], ['tsp', 4.5], grams],
  cheddar: [
    'Cheddar',
    [403, 22.9, 33.3, 3.4, 18.9, 0, 0.5, 653, 99, 710, 0.1, 76, 0],
    ['slice', 28],
    ['cup', 113],
    ounce,
    grams,
  ],
  feta: ['Feta', [264, 14.2, 21.3, 4.1, 14.9, 0, 4.1, 917, 89, 493, 0.7, 62, 0], ounce, ['cup', 150], grams],
  coconutMilk: ['Coconut milk', [230, 2.3, 23.8, 5.5, 21.1, 2.2, 3.3, 15, 0, 16, 1.6, 263, 2.8], ['cup', 240], grams],
  tomatoSauce: ['Tomato sauce', [24, 1.2, 0.3, 5.3, 0, 1.5, 3.6, 474, 0, 14, 1, 297, 7], ['cup', 245], grams],
  soySauce: [
    'Soy sauce',
    [53, 8.1, 0.6, 4.9, 0.1, 0.8, 0.4, 5493, 0, 33, 1.5, 435, 0],
    ['tbsp', 16],
    ['tsp', 5.3],
    grams,
  ],
  protein: ['Whey protein powder', [352, 78.1, 1.6, 6.3, 0.8, 3.1, 3, 156, 16, 469, 1.1, 500, 0], ['scoop', 30], grams],
  coffee: ['Coffee', [1, 0.1, 0, 0, 0, 0, 0, 2, 0, 2, 0, 49, 0], ['cup', 237], ['fl oz', 29.6], ['ml', 1]],
  orangeJuice: [
    'Orange juice',
    [45, 0.7, 0.2, 10.4, 0, 0.2, 8.4, 1, 0, 11, 0.2, 200, 50],
    ['cup', 248],
    ['fl oz', 31],
    ['ml', 1],
  ],
} satisfies Record<string, Row>;
export type FoodKey = keyof typeof basics;
/**
 * Has the same order as `verified`, so a key's position here is also the position of its food
 * there.
 */
const keys = Object.keys(basics) as FoodKey[];

/**
 * The position of a brand sets both its ids and its recipe. Adding a brand changes the ids of all
 * products after the first.
 */
const brands = [
  'Brookfarm',
  'Hillcrest',
  'Morning Mill',
  'Green Gate',
  'Nordhaven',
  'Sunfield',
  'Oak & Rye',
  'Lantern',
];
const products: Row[] = [
  ['Oat drink', [46, 1, 1.5, 6.6, 0.2, 0.8, 4, 40, 0, 120, 0.3, 150, 0], ['cup', 240], ['ml', 1]],
  ['Protein bar, chocolate', [364, 33, 12, 35, 6, 9, 4, 320, 8, 180, 3, 300, 0], ['bar', 60], grams],
  ['Granola, honey', [471, 10, 20, 64, 4, 7, 22, 130, 0, 60, 3.4, 420, 0], ['cup', 110], grams],
  ['Yogurt, vanilla', [85, 4.9, 1.3, 13.8, 0.8, 0, 13.8, 66, 5, 171, 0.1, 219, 0.8], ['cup', 245], ['pot', 150]],
  ['Tomato soup', [32, 0.7, 0.3, 7.4, 0.1, 0.6, 4, 186, 0, 8, 0.3, 110, 6.4], ['cup', 244], ['can', 400]],
  [
    'Pizza margherita, frozen',
    [239, 10, 9, 29, 4.1, 2.2, 3.5, 520, 18, 180, 2.2, 170, 1],
    ['slice', 90],
    ['pizza', 340],
  ],
  ['Crackers, wheat', [455, 7.3, 16.4, 70.7, 2.7, 6.9, 11.7, 700, 0, 77, 4.5, 226, 0], ['cracker', 4], grams],
  ['Cottage cheese', [82, 11, 2.3, 4.3, 1.2, 0, 4.1, 321, 11, 111, 0.1, 125, 0], ['cup', 226], grams],
  ['Muesli, apple', [363, 9.7, 4.9, 77.8, 0.7, 7.3, 31, 53, 0, 49, 8.8, 485, 0], ['cup', 85], grams],
  ['Lemonade, sugar-free', [2, 0, 0, 0.3, 0, 0, 0, 9, 0, 3, 0, 3, 2], ['can', 330], ['ml', 1]],
  ['Fish fingers', [200, 11.3, 8.5, 19.6, 1, 1.1, 1.3, 380, 25, 20, 0.7, 210, 0], ['piece', 28], grams],
  [
    'Ice cream, strawberry',
    [192, 3.2, 8.4, 27.6, 5.2, 0.9, 23, 60, 29, 120, 0.2, 188, 7.7],
    ['cup', 132],
    ['scoop', 66],
  ],
];

/** Converts a unit to a serving. Grams and millilitres are given for 100. */
const toServing = (values: readonly number[], [name, weight]: Unit): FoodServing => ({
  name,
  amount: name === 'g' || name === 'ml' ? 100 : 1,
  weight: name === 'ml' ? 100 : weight,
  // A custom food may have only some of these values.
  nutrients: values.map((value, column) => ({
    nutrNo: COLUMNS[column],
    nutrVal: formatNumber((value * (name === 'ml' ? 100 : weight)) / 100, 2),
  })),
});
/**
 * Makes one serving per unit, in the order of the row. For the egg, with 155 calories in 100 grams
 * and a weight of 50, the first serving has 77.5.
 */
const toFood = ([name, values, ...units]: Row, foodId: number): KeptFood => ({
  foodId,
  name,
  serving: units.map((unit) => toServing(values, unit)),
});

/** Adds the check digit to a barcode. */
const withCheckDigit = (digits: string) => {
  // Weighs the digits 1, 3, 1, 3 and so on from the left, as EAN-13 does for its first twelve
  // digits. For 400000002001 the sum is 4 + 2 + 3 = 9.
  const sum = [...digits].reduce((all, digit, place) => all + Number(digit) * (place % 2 ? 3 : 1), 0);
  // Fills the sum up to the next multiple of ten: 9 gives the check digit 1. The outer remainder
  // turns 10 into 0 when the sum is a multiple already.
  return `${digits}${(10 - (sum % 10)) % 10}`;
};

const FIRST_ID = 1001;
/**
 * Shared by all businesses in the process and used by `toIngredient`, so these objects must not be
 * changed.
 */
const verified = keys.map((key, index) => ({ ...toFood(basics[key], FIRST_ID + index), isUsda: true }));
const branded = products.flatMap(([name, values, ...units], product) =>
  brands.map((brand, index): KeptFood => {
    // Varies the recipe by brand, from 92% for the first to 106% for the eighth; the fifth keeps
    // the table's values. The first oat drink thus has 46 × 0.92 = 42.32 calories before
    // formatting.
    const recipe = values.map((value) => formatNumber(value * (0.92 + 0.02 * index), 1));
    // Gives each product a block of eight ids. The pizza, with index 5, from the brand with index
    // 3 gets 2001 + 40 + 3 = 2044. The ids must keep four digits, or the barcode would no longer
    // have thirteen.
    const foodId = 2001 + product * brands.length + index;
    return {
      ...toFood([`${name} - ${brand}`, recipe, ...units], foodId),
      barcode: withCheckDigit(`40000000${foodId}`),
    };
  }),
);

/** Returns an amount of a food as part of a meal. */
export const toMealFood = (food: Food, amount: number, unit: string): MealFoodEntry => {
  const serving = food.serving.find(({ name }) => name === unit);
  // Units are matched by their exact name, so a wrong one in a seeded meal fails here instead of
  // giving empty values.
  if (!serving) throw new Error(`${food.name} isn't measured in ${unit}`);
  const { calories, proteins, carbs, fat } = servingToSampleServing(serving);
  // Dividing by the serving's amount makes both kinds of units work: two eggs count as 2 / 1
  // servings, and 50 g as 50 / 100 of one.
  const scale = (value: number) => formatNumber((value * amount) / serving.amount, 2);
  // The weight in grams is added only if the serving has one and the unit isn't grams already. Two
  // eggs get a `convertedAmount` of 100; for a serving without weight the spread adds nothing.
  return {
    foodId: food.foodId,
    name: food.name,
    isUsda: food.isUsda,
    type: 'searchFood',
    unit,
    amount,
    ...(serving.weight && unit !== 'g' && { convertedAmount: scale(serving.weight), convertedUnit: 'g' }),
    calories: scale(calories),
    proteins: scale(proteins),
    carbs: scale(carbs),
    fat: scale(fat),
  };
};
export type Ingredient = [food: FoodKey, amount: number, unit: string];
/**
 * `FoodKey` guarantees that the key is found. The unit is checked only at run time, by
 * `toMealFood`.
 */
export const toIngredient = ([key, amount, unit]: Ingredient) => toMealFood(verified[keys.indexOf(key)], amount, unit);

export const addFood = (business: Business, food: Omit<KeptFood, 'foodId'>) => {
  business.nextFoodID += 1;
  // The id comes after the spread, so it wins over one that the given food might carry.
  const added = { ...food, foodId: business.nextFoodID };
  business.foods.push(added);
  // Returns the very object in the list, so changing it changes the stored food.
  return added;
};

export const seedFoods: Seed = (business) => {
  // The copy must be deep, because servings and nutrients are nested. Otherwise editing a food, or
  // marking it as gone, would leak into the module's lists and the next seeding.
  business.foods = structuredClone([...verified, ...branded]);
  // Must be set before the first call of `own`, which then gives out 9001, 9002 and 9003.
  business.nextFoodID = 9000;
  const clara = people.fullClient.profile.id;
  // The unit's weight is used to calculate the nutrients and then removed: a slice of pie has 265
  // × 1.3 = 344.5 calories, but no weight. Meals with these foods therefore get no amount in
  // grams.
  const own = (name: string, values: number[], unit: Unit) =>
    addFood(business, { name, ownerID: clara, serving: [{ ...toServing(values, unit), weight: null }] });
  // Only the first seven columns, calories to sugar, are given, so the serving has no entries for
  // sodium and the rest.
  own('Grandma’s apple pie', [265, 2.4, 12.5, 37, 4.4, 1.6, 18], ['slice', 130]);
  own('Post-run shake', [92, 9.5, 1.6, 10.4, 0.7, 1.1, 8], ['glass', 350]);
  own('Lena’s lentil soup', [74, 4.6, 1.9, 9.8, 0.3, 3.4, 2], ['g', 100]);
  const favorites: FoodKey[] = ['yogurt', 'banana', 'egg', 'oats', 'coffee', 'chicken'];
  // Positions become ids by the same rule as in `verified`: yogurt is third and gets 1003, banana
  // is tenth and gets 1010. Other users have no entry at all rather than an empty list.
  business.favoriteFoods = { [clara]: favorites.map((key) => FIRST_ID + keys.indexOf(key)) };
};
