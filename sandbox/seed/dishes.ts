/*
 * Builds the sandbox's recipes and derives their tags, allergens and side groups from the
 * ingredients. Some dishes are written out in full, while others come from `combine`, which
 * crosses a main or a fruit with a way to serve it. Both kinds end up in `recipes` with the same
 * shape. `includesOf`, `tagsOf` and `sidesOf` store nothing: they work out their answer from the
 * food keys, and partly from the times or the name, so a changed ingredient changes the labels as
 * well.
 */
import type { Exclude, RecipeTag } from '@/common/nutrition/mealPlanOptions';
import type { MealName } from '@/common/nutrition/types';
import type { Layer, Look } from '../dish';
import type { FoodKey, Ingredient } from './foods';

/**
 * Extends the drawing data of `Look`, which supplies the layers, the ground colour and the drink
 * flag, with what a recipe needs to be cooked and filtered.
 */
export type Dish = Look & {
  name: string;
  /**
   * A dish can suit several meals: those made with `meal` are listed for both lunch and dinner,
   * whichever group of `dishes` they stand in.
   */
  mealTypes: MealName[];
  /** The ingredients for one serving. */
  ingredients: Ingredient[];
  /** The times for preparation and cooking, in minutes. */
  times: [prepareTime: number, cookTime: number];
  steps: string[];
};

/**
 * Ground colours that are named because a dish and a way to serve share them, as with porridge and
 * yogurt, or because the hex code alone says little. Other grounds are written in place.
 */
const porridge = '#E6D3AC';
const yogurt = '#FBF8F1';
const rice = '#F1EEE4';

/**
 * The part of a dish that `breakfast`, `meal` and `snack` produce. It is passed to `dish` as one
 * argument, or spread into a `Way`.
 */
type Cooking = Pick<Dish, 'mealTypes' | 'times' | 'steps'>;
/**
 * Turns positional arguments into a dish, which keeps the long lists below compact. Without a
 * `ground` the property is undefined. There is no argument for `isDrink`, so a drink has to be
 * written as a plain object, as the protein shake is.
 */
const dish = (
  name: string,
  ingredients: Ingredient[],
  { mealTypes, times, steps }: Cooking,
  layers: Layer[],
  ground?: string,
): Dish => ({ name, ingredients, layers, ground, mealTypes, times, steps });

/**
 * The times come first as a pair, preparation before cooking, and all further arguments become the
 * steps in their order. `[2, 6]` means 2 minutes of preparation and 6 of cooking.
 */
const breakfast = (times: Dish['times'], ...steps: string[]): Cooking => ({ mealTypes: ['breakfast'], times, steps });
const meal = (times: Dish['times'], ...steps: string[]): Cooking => ({ mealTypes: ['lunch', 'dinner'], times, steps });
/**
 * Takes no times, because each snack gets 5 minutes of preparation and no cooking. `tagsOf`
 * therefore gives each of them `noCooking`, and none reaches the 40 minutes for `mealPrep`.
 */
const snack = (...steps: string[]): Cooking => ({ mealTypes: ['snacks'], times: [5, 0], steps });

/**
 * Shared by the porridge with berries and the protein porridge, so a change of the wording shows
 * up in both.
 */
const simmer = 'Bring oats and milk to the boil, then let them simmer for 5 minutes.';

/** The clients' favourite dishes. */
export const dishes: Record<MealName, Dish[]> = {
  breakfast: [
    dish(
      'Porridge with berries',
      [
        ['oats', 0.75, 'cup'],
        ['milk', 1, 'cup'],
        ['blueberries', 0.5, 'cup'],
        ['strawberries', 0.25, 'cup'],
      ],
      breakfast([2, 6], simmer, 'Serve with the berries on top.'),
      [
        ['oat', 50, 30],
        ['blueberry', 9, 16],
        ['strawberry', 4, 9],
      ],
      porridge,
    ),
    dish(
      'Avocado toast with egg',
      [
        ['bread', 2, 'slice'],
        ['avocado', 0.5, 'avocado'],
        ['egg', 1, 'egg'],
      ],
      breakfast(
        [5, 8],
        'Boil the egg for 8 minutes.',
        'Toast the bread, mash the avocado over it and lay the egg on top.',
      ),
      [
        ['toast', 2, 15],
        ['avocado', 5, 15],
        ['egg', 1, 0, 42, 42],
      ],
    ),
    dish(
      'Yogurt with banana and nuts',
      [
        ['yogurt', 1, 'cup'],
        ['banana', 1, 'banana'],
        ['nuts', 0.75, 'oz'],
      ],
      breakfast([5, 0], 'Slice the banana.', 'Mix all of it in a bowl.'),
      [
        ['banana', 7, 17],
        ['nut', 12, 25],
      ],
      yogurt,
    ),
    dish(
      'Pancakes',
      [
        ['pancake', 4, 'pancake'],
        ['butter', 1, 'tsp'],
        ['honey', 1, 'tbsp'],
        ['blueberries', 0.25, 'cup'],
      ],
      breakfast([10, 15], 'Stir the batter until it is smooth.', 'Bake each pancake for 2 minutes a side.'),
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
      [
        ['lettuce', 2, 'cup'],
        ['tomato', 1, 'tomato'],
        ['egg', 2, 'egg'],
        ['oil', 1, 'tbsp'],
        ['bread', 1, 'slice'],
      ],
      meal([10, 8], 'Boil the eggs for 8 minutes.', 'Cut the vegetables and toss them with the oil.'),
      [
        ['leaf', 34, 27],
        ['paleLeaf', 20, 24],
        ['tomato', 5, 20],
        ['egg', 2, 14],
      ],
    ),
    dish(
      'Chicken and rice bowl',
      [
        ['chicken', 4, 'oz'],
        ['rice', 1.25, 'cup'],
        ['broccoli', 1, 'cup'],
        ['oil', 2, 'tsp'],
      ],
      meal(
        [10, 20],
        'Cook the rice.',
        'Fry the chicken for 8 minutes and steam the broccoli.',
        'Serve all in one bowl.',
      ),
      [
        ['grain', 110, 30],
        ['chicken', 2, 12, 42, 44],
        ['broccoli', 4, 9, 65, 62],
      ],
      rice,
    ),
    dish(
      'Chickpea stew',
      [
        ['chickpeas', 1.25, 'cup'],
        ['tomatoSauce', 0.5, 'cup'],
        ['carrot', 1, 'carrot'],
        ['onion', 0.5, 'onion'],
        ['oil', 2, 'tsp'],
      ],
      meal([10, 30], 'Fry onion and carrot in the oil.', 'Add the rest and let it simmer for 25 minutes.'),
      [
        ['chickpea', 26, 26],
        ['carrot', 8, 22],
        ['leaf', 3, 7],
      ],
      '#D9793A',
    ),
    dish(
      'Noodles with shrimp',
      [
        ['noodles', 2, 'cup'],
        ['shrimp', 4, 'oz'],
        ['beans', 0.5, 'cup'],
        ['soySauce', 1, 'tbsp'],
        ['oil', 2, 'tsp'],
      ],
      meal([10, 10], 'Soak the noodles.', 'Fry shrimp and beans for 4 minutes, then add noodles and sauce.'),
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
      [
        ['salmon', 5, 'oz'],
        ['potato', 1.5, 'potato'],
        ['beans', 1, 'cup'],
        ['oil', 2, 'tsp'],
      ],
      meal(
        [10, 25],
        'Boil the potatoes for 20 minutes.',
        'Bake the salmon at 400 °F for 12 minutes.',
        'Steam the beans.',
      ),
      [
        ['potato', 6, 11, 37, 62],
        ['salmon', 1, 0, 52, 38],
        ['bean', 5, 8, 66, 62],
      ],
    ),
    dish(
      'Pasta with tomatoes',
      [
        ['pasta', 2, 'cup'],
        ['tomatoSauce', 0.75, 'cup'],
        ['cheddar', 1, 'oz'],
        ['oil', 1, 'tsp'],
      ],
      meal([5, 15], 'Cook the pasta.', 'Heat the sauce with the oil, and serve with the cheese.'),
      [
        ['noodle', 42, 21],
        ['tomato', 7, 17],
        ['leaf', 3, 6],
      ],
      '#EBCB78',
    ),
    dish(
      'Steak with broccoli',
      [
        ['beef', 6, 'oz'],
        ['broccoli', 1.5, 'cup'],
        ['potato', 1, 'potato'],
        ['butter', 1, 'tsp'],
      ],
      meal(
        [5, 25],
        'Boil the potato and steam the broccoli.',
        'Grill the steak for 4 minutes a side, and let it rest.',
      ),
      [
        ['steak', 1, 0, 46, 39],
        ['broccoli', 6, 11, 62, 64],
        ['potato', 4, 7, 35, 64],
      ],
    ),
    dish(
      'Tofu curry',
      [
        ['tofu', 0.5, 'cup'],
        ['rice', 1, 'cup'],
        ['coconutMilk', 0.25, 'cup'],
        ['carrot', 1, 'carrot'],
      ],
      meal([10, 20], 'Cook the rice.', 'Fry the tofu, add carrot and coconut milk, and simmer for 10 minutes.'),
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
      [
        ['apple', 1, 'apple'],
        ['nuts', 0.75, 'oz'],
      ],
      snack('Slice the apple.'),
      [
        ['apple', 5, 16, 44, 46],
        ['nut', 12, 10, 64, 64],
      ],
    ),
    dish(
      'Berries',
      [
        ['strawberries', 1, 'cup'],
        ['blueberries', 0.75, 'cup'],
      ],
      snack('Wash the berries.'),
      [
        ['strawberry', 11, 22],
        ['blueberry', 16, 22],
      ],
    ),
  ],
};

// The other dishes combine a main ingredient with a way to serve it

type Part = { name: string; ingredients: Ingredient[]; layers: Layer[] };

/**
 * Each main is combined with each entry of `ways`: 7 mains and 6 ways give 42 recipes, and one
 * more main adds 6. The names are capitalised because they open the combined name, as in "Beef
 * curry".
 */
const mains: Part[] = [
  { name: 'Chicken', ingredients: [['chicken', 4, 'oz']], layers: [['chicken', 2, 11, 42, 44]] },
  { name: 'Salmon', ingredients: [['salmon', 4, 'oz']], layers: [['salmon', 1, 0, 44, 42]] },
  { name: 'Beef', ingredients: [['beef', 4, 'oz']], layers: [['steak', 1, 0, 44, 42]] },
  { name: 'Pork', ingredients: [['pork', 4, 'oz']], layers: [['steak', 1, 0, 50, 40]] },
  { name: 'Shrimp', ingredients: [['shrimp', 4, 'oz']], layers: [['shrimp', 6, 14, 44, 44]] },
  { name: 'Tofu', ingredients: [['tofu', 0.5, 'cup']], layers: [['tofu', 9, 13, 44, 44]] },
  { name: 'Chickpea', ingredients: [['chickpeas', 0.75, 'cup']], layers: [['chickpea', 18, 14, 44, 44]] },
];
/**
 * The counterpart of `mains` for breakfast. The 4 fruits are crossed with the 3 entries of
 * `mornings`, which gives 12 recipes.
 */
const fruits: Part[] = [
  { name: 'Blueberry', ingredients: [['blueberries', 0.5, 'cup']], layers: [['blueberry', 13, 18]] },
  { name: 'Strawberry', ingredients: [['strawberries', 0.75, 'cup']], layers: [['strawberry', 8, 18]] },
  { name: 'Banana', ingredients: [['banana', 1, 'banana']], layers: [['banana', 8, 17]] },
  { name: 'Apple', ingredients: [['apple', 0.5, 'apple']], layers: [['apple', 4, 14]] },
];

/**
 * Half a recipe: it has the times, steps and meal types, but its ingredients and layers lack the
 * main part until `combine` adds it. The name is in lower case because it follows that of the
 * part.
 */
type Way = Cooking & { name: string; ingredients: Ingredient[]; layers: Layer[]; ground?: string };

/**
 * The steps must fit every main, so none of them names it. They speak of "the rest" or
 * "everything" instead, and a new way should do the same. The ingredients leave the main out too,
 * as `combine` puts it in front.
 */
const ways: Way[] = [
  {
    name: 'quinoa bowl',
    ingredients: [
      ['quinoa', 0.75, 'cup'],
      ['avocado', 0.25, 'avocado'],
      ['pepper', 0.5, 'pepper'],
      ['oil', 1, 'tsp'],
    ],
    layers: [
      ['grain', 90, 30],
      ['avocado', 3, 9, 65, 64],
    ],
    ground: '#EADFC4',
    ...meal([15, 15], 'Cook the quinoa.', 'Cut avocado and pepper, and lay everything over the quinoa.'),
  },
  {
    name: 'salad',
    ingredients: [
      ['lettuce', 2, 'cup'],
      ['tomato', 1, 'tomato'],
      ['oil', 1, 'tbsp'],
    ],
    layers: [
      ['leaf', 34, 27],
      ['tomato', 5, 20],
    ],
    ...meal([15, 10], 'Wash and cut the lettuce and the tomato.', 'Toss them with the oil and lay the rest on top.'),
  },
  {
    name: 'curry',
    ingredients: [
      ['rice', 0.75, 'cup'],
      ['coconutMilk', 0.25, 'cup'],
      ['carrot', 1, 'carrot'],
      ['onion', 0.5, 'onion'],
    ],
    layers: [
      ['grain', 40, 14, 66, 60],
      ['carrot', 5, 22],
    ],
    ground: '#DFA43D',
    ...meal([15, 30], 'Cook the rice.', 'Fry the onion, add the rest and let it simmer for 25 minutes.'),
  },
  {
    name: 'pasta',
    ingredients: [
      ['pasta', 1.5, 'cup'],
      ['tomatoSauce', 0.5, 'cup'],
      ['cheddar', 0.5, 'oz'],
    ],
    layers: [
      ['noodle', 40, 22],
      ['tomato', 4, 18],
    ],
    ground: '#EBCB78',
    ...meal([10, 20], 'Cook the pasta.', 'Heat the sauce with the rest, and serve with the cheese.'),
  },
  {
    name: 'wrap',
    ingredients: [
      ['tortilla', 1, 'tortilla'],
      ['lettuce', 0.5, 'cup'],
      ['tomato', 0.5, 'tomato'],
      ['yogurt', 0.25, 'cup'],
    ],
    layers: [
      ['toast', 1, 0],
      ['paleLeaf', 8, 12],
    ],
    ...meal([10, 5], 'Warm the tortilla.', 'Fill it with all the rest and roll it up.'),
  },
  {
    name: 'noodle soup',
    ingredients: [
      ['noodles', 1, 'cup'],
      ['carrot', 1, 'carrot'],
      ['beans', 0.5, 'cup'],
      ['soySauce', 1, 'tbsp'],
    ],
    layers: [
      ['noodle', 16, 20],
      ['bean', 4, 18],
      ['carrot', 5, 22],
    ],
    ground: '#D8A95B',
    ...meal([15, 40], 'Simmer the vegetables for 30 minutes.', 'Add noodles and sauce, and cook for 5 minutes more.'),
  },
];
/**
 * Breakfast ways for the fruits, and only for them. Because `breakfast` is spread in, the combined
 * recipes are listed for breakfast alone, unlike those from `ways`.
 */
const mornings: Way[] = [
  {
    name: 'overnight oats',
    ingredients: [
      ['oats', 0.5, 'cup'],
      ['milk', 0.5, 'cup'],
      ['yogurt', 0.25, 'cup'],
    ],
    layers: [['oat', 46, 30]],
    ground: porridge,
    ...breakfast([10, 0], 'Mix everything in a jar.', 'Leave it in the fridge overnight.'),
  },
  {
    name: 'yogurt bowl',
    ingredients: [
      ['yogurt', 1, 'cup'],
      ['honey', 1, 'tsp'],
      ['nuts', 0.5, 'oz'],
    ],
    layers: [['nut', 12, 26]],
    ground: yogurt,
    ...breakfast([5, 0], 'Stir the honey into the yogurt.', 'Lay the rest on top.'),
  },
  {
    name: 'protein porridge',
    ingredients: [
      ['oats', 0.5, 'cup'],
      ['milk', 1, 'cup'],
      ['protein', 1, 'scoop'],
    ],
    layers: [['oat', 40, 28]],
    ground: '#D9BF97',
    ...breakfast([5, 10], simmer, 'Stir in the protein powder once it has cooled a little.'),
  },
];
/**
 * Complete snacks that are added to `recipes` only. They stay out of `dishes`, which holds the
 * favourites by meal, so code that picks from there doesn't find them.
 */
const snacks: Dish[] = [
  dish(
    'Carrots with hummus',
    [
      ['carrot', 2, 'carrot'],
      ['hummus', 3, 'tbsp'],
    ],
    snack('Cut the carrots into sticks.'),
    [
      ['carrot', 14, 22],
      ['chickpea', 5, 7],
    ],
  ),
  dish(
    'Cheese toast',
    [
      ['bread', 1, 'slice'],
      ['cheddar', 1, 'slice'],
    ],
    snack('Toast the bread with the cheese on it.'),
    [
      ['toast', 1, 0],
      ['butter', 3, 9],
    ],
  ),
  dish(
    'Banana with peanut butter',
    [
      ['banana', 1, 'banana'],
      ['peanutButter', 1, 'tbsp'],
    ],
    snack('Slice the banana and spread the peanut butter over it.'),
    [
      ['banana', 9, 17],
      ['nut', 6, 20],
    ],
  ),
  {
    name: 'Protein shake',
    ingredients: [
      ['protein', 1, 'scoop'],
      ['milk', 1, 'cup'],
    ],
    ...snack('Shake it well.'),
    layers: [],
    ground: '#D9B48F',
    isDrink: true,
  },
];

/**
 * The spread of `way` has to come first, since the lines after it replace its name, ingredients
 * and layers with the joined ones. The part leads the ingredients but ends the layers: "Chicken"
 * and "salad" become "Chicken salad" with chicken, lettuce, tomato and oil, and with the layers
 * leaf, tomato, chicken. The result is grouped by way, so all quinoa bowls come before the first
 * salad. Steps and times are shared between the recipes of a way, not copied.
 */
const combine = (parts: Part[], served: Way[]): Dish[] =>
  served.flatMap((way) =>
    parts.map((part) => ({
      ...way,
      name: `${part.name} ${way.name}`,
      ingredients: [...part.ingredients, ...way.ingredients],
      layers: [...way.layers, ...part.layers],
    })),
  );

/** All recipes in the library. */
export const recipes: Dish[] = [
  ...Object.values(dishes).flat(),
  ...combine(mains, ways),
  ...combine(fruits, mornings),
  ...snacks,
];

// Tags and filters of the recipes

const contents: Partial<Record<FoodKey, Exclude[]>> = {
  chicken: ['meat'],
  beef: ['meat'],
  pork: ['meat', 'pork'],
  salmon: ['fish'],
  tuna: ['fish'],
  shrimp: ['shellfish'],
  milk: ['dairy'],
  yogurt: ['dairy'],
  butter: ['dairy'],
  cheddar: ['dairy'],
  feta: ['dairy'],
  protein: ['dairy'],
  egg: ['eggs'],
  pancake: ['eggs', 'dairy', 'gluten'],
  bread: ['gluten'],
  pasta: ['gluten'],
  tortilla: ['gluten'],
  oats: ['gluten'],
  tofu: ['soy'],
  soySauce: ['soy', 'gluten'],
  peanutButter: ['peanuts'],
  nuts: ['treeNuts', 'peanuts'],
};
/**
 * An ingredient is a tuple that starts with its food key, so amount and unit are dropped here. All
 * labels below depend on the keys alone, however small the amount.
 */
const keysOf = ({ ingredients }: Pick<Dish, 'ingredients'>) => ingredients.map(([key]) => key);

/**
 * Collects what a recipe contains that somebody may want to exclude. The set drops repeats, and
 * foods without an entry in `contents` add nothing. For the pancakes, the pancake gives eggs,
 * dairy and gluten, the butter gives dairy again, and honey and blueberries give nothing, so the
 * result is eggs, dairy, gluten. A new food with an allergen needs an entry there, or it goes
 * unnoticed.
 */
export const includesOf = (recipe: Pick<Dish, 'ingredients'>): Exclude[] => [
  ...new Set(keysOf(recipe).flatMap((key) => contents[key] ?? [])),
];

/**
 * Foods that rule out `paleo` although `contents` has no entry for them. Without this list, a dish
 * of rice and chicken would get the tag.
 */
const starches: FoodKey[] = ['rice', 'quinoa', 'chickpeas', 'lentils', 'hummus', 'noodles'];
/**
 * A single one of these foods is enough for `highFiber`.
 */
const fibrous: FoodKey[] = ['oats', 'chickpeas', 'lentils', 'quinoa', 'avocado', 'broccoli'];
/**
 * Works out all tags from the number of ingredients, the foods and the times. The chickpea stew
 * has 5 ingredients, so it isn't simple. Its 10 and 30 minutes add up to exactly 40, which is
 * enough for `mealPrep`, and the chickpeas make it `highFiber` but rule out `paleo`. The result is
 * `mealPrep` and `highFiber`.
 */
export const tagsOf = (recipe: Pick<Dish, 'ingredients' | 'times'>): RecipeTag[] => {
  const keys = keysOf(recipe);
  const [prepareTime, cookTime] = recipe.times;
  // Meat, fish, shellfish and eggs are absent because they don't speak against `paleo`. Nuts do,
  // since `contents` lists them under peanuts as well.
  const notPaleo: Exclude[] = ['dairy', 'gluten', 'soy', 'peanuts'];
  // The `Record` type makes the compiler demand a rule for each `RecipeTag`, so a tag added to the
  // type can't be forgotten here.
  const is: Record<RecipeTag, boolean> = {
    simpleMeals: keys.length <= 3,
    noCooking: cookTime === 0,
    mealPrep: prepareTime + cookTime >= 40,
    highFiber: keys.filter((key) => fibrous.includes(key)).length > 0,
    paleo: !includesOf(recipe).some((one) => notPaleo.includes(one)) && !keys.some((key) => starches.includes(key)),
  };
  // `Object.keys` is typed as plain strings, hence the cast. The tags come out in the order in
  // which the rules are written.
  return (Object.keys(is) as RecipeTag[]).filter((tag) => is[tag]);
};

/**
 * Each side group applies as soon as a recipe has one of its foods.
 */
const sides: Record<string, FoodKey[]> = {
  salad: ['lettuce'],
  vegetables: ['broccoli', 'beans', 'carrot', 'pepper', 'tomato'],
  bread: ['bread', 'tortilla'],
  fruit: ['banana', 'apple', 'blueberries', 'strawberries'],
};
/**
 * Soup is recognised by the name, as no ingredient gives it away. The pattern is case-sensitive,
 * so it relies on "soup" and "stew" being in lower case. A chicken wrap yields salad for the
 * lettuce, vegetables for the tomato and bread for the tortilla, while a chicken noodle soup
 * yields vegetables and soup.
 */
export const sidesOf = ({ name, ...recipe }: Pick<Dish, 'name' | 'ingredients'>) => [
  ...Object.keys(sides).filter((side) => keysOf(recipe).some((key) => sides[side].includes(key))),
  ...(/soup|stew/.test(name) ? ['soup'] : []),
];
