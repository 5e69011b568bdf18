import { strings } from '@/core/strings/strings';

const labels = strings.mealPlannerStrings.options;
const { macroSplit, dietaryPreference, exclude, tags, sides } = labels;

/** The share of each macro in a day's calories, in percent. */
export const macroSplitPercentages = {
  balanced: { carbs: 40, protein: 30, fat: 30 },
  lowCarb: { carbs: 20, protein: 30, fat: 50 },
  lowFat: { carbs: 30, protein: 50, fat: 20 },
  highProtein: { carbs: 30, protein: 40, fat: 30 },
} as const;

/** The options of meal plans, recipes and recipe searches, each by its value. */
export const mealPlanOptions = {
  /** From 1400 to 4000 calories, in steps of 100. */
  get caloriesPerDay() {
    const values = Array.from({ length: 27 }, (_, step) => 1400 + step * 100);
    return Object.fromEntries(values.map((value) => [value, { value, label: labels.calories(value) }]));
  },
  macroSplit: {
    balanced: { value: 'balanced', label: macroSplit.balanced },
    lowCarb: { value: 'lowCarb', label: macroSplit.lowCarb },
    lowFat: { value: 'lowFat', label: macroSplit.lowFat },
    highProtein: { value: 'highProtein', label: macroSplit.highProtein },
  },
  dietaryPreference: {
    noPreferences: { value: 'noPreferences', label: dietaryPreference.noPreferences },
    pescatarian: { value: 'pescatarian', label: dietaryPreference.pescatarian },
    vegetarian: { value: 'vegetarian', label: dietaryPreference.vegetarian },
    vegan: { value: 'vegan', label: dietaryPreference.vegan },
    paleo: { value: 'paleo', label: dietaryPreference.paleo },
  },
  /** Ingredients that a meal plan can exclude. */
  exclude: {
    meat: { value: 'meat', label: exclude.meat },
    pork: { value: 'pork', label: exclude.pork },
    fish: { value: 'fish', label: exclude.fish },
    shellfish: { value: 'shellfish', label: exclude.shellfish },
    dairy: { value: 'dairy', label: exclude.dairy },
    eggs: { value: 'eggs', label: exclude.eggs },
    gluten: { value: 'gluten', label: exclude.gluten },
    soy: { value: 'soy', label: exclude.soy },
    peanuts: { value: 'peanuts', label: exclude.peanuts },
    treeNuts: { value: 'treeNuts', label: exclude.treeNuts },
  },
  tags: {
    simpleMeals: { value: 'simpleMeals', label: tags.simpleMeals },
    noCooking: { value: 'noCooking', label: tags.noCooking },
    mealPrep: { value: 'mealPrep', label: tags.mealPrep },
    highFiber: { value: 'highFiber', label: tags.highFiber },
    paleo: { value: 'paleo', label: tags.paleo },
  },
  /** In minutes, as strings, since the values are used as keys. */
  prepTime: {
    15: { value: '15', label: labels.prepTime(15) },
    30: { value: '30', label: labels.prepTime(30) },
    45: { value: '45', label: labels.prepTime(45) },
    60: { value: '60', label: labels.prepTime(60) },
  },
  sides: {
    salad: { value: 'salad', label: sides.salad },
    vegetables: { value: 'vegetables', label: sides.vegetables },
    soup: { value: 'soup', label: sides.soup },
    bread: { value: 'bread', label: sides.bread },
    fruit: { value: 'fruit', label: sides.fruit },
  },
} as const;

export type MacroSplit = keyof typeof mealPlanOptions.macroSplit;
export type DietaryPreference = keyof typeof mealPlanOptions.dietaryPreference;
export type Exclude = keyof typeof mealPlanOptions.exclude;
export type RecipeTag = keyof typeof mealPlanOptions.tags;
