import { calculateMealMacrosPerServing } from '@/common/nutrition/foods';
import type { MealFoodEntry, SavedMealEntry } from '@/common/nutrition/types';
import { people } from '@/common/testing/people';
import type { Business, Seed } from '../business';
import type { Look } from '../dish';
import { type Dish, dishes, includesOf, recipes, sidesOf, tagsOf } from './dishes';
import { toIngredient } from './foods';
import { between, lot } from './form';

/** A recipe or a saved meal. `foods` are for all servings, the summary is for one. */
export type KeptTemplate = SavedMealEntry & {
  /** `ownerID` is the client, for a saved meal or a client's recipe. `groupID` is the business, for a business's recipe. */
  ownerID?: number;
  groupID?: number;
  sides: string[];
  /** The time of the last change, in milliseconds. */
  changed: number;
  /** The drawing that is shown until a photo is uploaded. */
  look?: Look & { name: string };
};

declare module '../business' {
  interface Business {
    mealTemplates: KeptTemplate[];
    nextMealTemplateID: number;
    /** The templates that each client has marked or saved, the latest first. */
    favoriteMeals: Record<number, number[] | undefined>;
  }
}

/** The ids of the drawn recipe images start here, so that they differ from those of uploaded files. */
const FIRST_PICTURE = 5_000_000;
const DAY = 24 * 60 * 60 * 1000;

type NewTemplate = Omit<KeptTemplate, 'mealTemplateId' | 'sides' | 'changed'> & { sides?: string[]; changed?: number };
export const addTemplate = (business: Business, template: NewTemplate) => {
  business.nextMealTemplateID += 1;
  const mealTemplateId = business.nextMealTemplateID;
  const media = template.look && { id: FIRST_PICTURE + mealTemplateId, mediaType: 'image' as const, modified: '1' };
  const added: KeptTemplate = { sides: [], changed: Date.now(), media, ...template, mealTemplateId };
  business.mealTemplates.push(added);
  return added;
};

export const summarize = (foods: readonly MealFoodEntry[], servings = 1) =>
  calculateMealMacrosPerServing(foods, servings);

/** Converts a dish to a recipe with the given number of servings. */
export const toTemplate = (dish: Dish, servings: number, templateType: KeptTemplate['templateType']): NewTemplate => {
  const [prepareTime, cookTime] = dish.times;
  const foods = dish.ingredients.map(([key, amount, unit]) => toIngredient([key, amount * servings, unit]));
  return {
    mealName: dish.name,
    templateType,
    mealTypes: dish.mealTypes,
    recipeServingAmount: servings,
    prepareTime,
    cookTime,
    foods,
    ...summarize(foods, servings),
    includes: includesOf(dish),
    tags: tagsOf(dish),
    sides: sidesOf(dish),
    cookInstruction: dish.steps.map((text) => ({ text })),
    look: dish,
  };
};

/** The businesses' own recipes: well-known dishes with new names. */
const ownNames = [
  ['Race-day porridge', dishes.breakfast[0]],
  ['Northern pancakes', dishes.breakfast[3]],
  ['Coach’s power bowl', dishes.lunch[1]],
  ['Leg-day pasta', dishes.dinner[1]],
  ['After-swim stew', dishes.lunch[2]],
  ['Sunday steak', dishes.dinner[2]],
  ['Front-desk snack', dishes.snacks[0]],
] as const;

export const seedMealTemplates: Seed = (business) => {
  business.mealTemplates = [];
  business.nextMealTemplateID = 700;
  const now = Date.now();
  const system = recipes.map((dish, index) => {
    const servings = [1, 2, 4][Math.floor(lot(index, 3) * 3)];
    return addTemplate(business, { ...toTemplate(dish, servings, 'system'), changed: now - (200 + index) * DAY });
  });
  for (const groupID of Object.keys(business.groups).map(Number)) {
    ownNames.forEach(([mealName, dish], index) => {
      const changed = now - (20 + 9 * index) * DAY;
      addTemplate(business, { ...toTemplate(dish, 2, 'group'), mealName, groupID, changed });
    });
  }

  const clara = people.fullClient.profile.id;
  const own = (mealName: string, dish: Dish, templateType: 'client' | 'user', more?: Partial<NewTemplate>) =>
    addTemplate(business, {
      ...toTemplate(dish, templateType === 'user' ? 1 : 2, templateType),
      mealName,
      ownerID: clara,
      changed: now - between(2, 120, lot(dish.name.length, mealName.length)) * DAY,
      ...more,
    });
  own('Dad’s Sunday pancakes', dishes.breakfast[3], 'client');
  own('Five-minute noodles', dishes.lunch[3], 'client');
  own('Curry for the week', dishes.dinner[3], 'client', { recipeServingAmount: 2, look: undefined });
  own('Leftover salad', dishes.lunch[0], 'client');
  const saved = [
    own('My usual breakfast', dishes.breakfast[0], 'user', { description: 'With cinnamon.' }),
    own('Lunch at the office', dishes.lunch[0], 'user'),
    own('Before a long run', dishes.breakfast[2], 'user', { look: undefined }),
    own('Friday pasta', dishes.dinner[1], 'user', { manualFoods: 'A handful of basil' }),
  ];
  // More than one page of favourites.
  const marked = system.filter((_, index) => index % 2 === 0).slice(0, 30);
  business.favoriteMeals = { [clara]: [...saved, ...marked].map(({ mealTemplateId }) => mealTemplateId) };
};
