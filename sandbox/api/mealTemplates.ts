/*
 * Keeps the recipes and saved meals of a business in one list, `business.mealTemplates`, and each
 * user's favourites as a list of template IDs in `business.favoriteMeals`. Handlers find a
 * template through `findTemplate`, or through `findOwn` if they are about to change it. Answers go
 * through `toListItem` or `toEntry`, which take off the fields that only the sandbox uses. A saved
 * meal is a template of type `user` that its owner reaches through the favourites, so adding or
 * removing one has to change both lists.
 */
import type {
  MealLibraryRequest,
  MealTemplatePage,
  MealTemplateRequest,
  SavedMealEntry,
  SavedMealListItem,
  SetSavedMealRequest,
} from '@/common/nutrition/types';
import { RefusalCode } from '@/core/server/refusalCodes';
import { nutritionPaths as paths } from '@/feature/nutrition/dailyNutrition/paths';
import { favoriteMealPaths } from '@/feature/nutrition/mealPlanner/paths';
import { type Api, type Call, Refusal } from '../api';
import type { Seed } from '../business';
import { toCandidates } from '../mealPlanner';
import { findDay, findMeal, scaleFoods } from '../nutritionDays';
import { addTemplate, type KeptTemplate, summarize } from '../seed/mealTemplates';
import { findManaged } from './user';

export const findTemplate = (call: Call, id: number) => {
  const template = call.business.mealTemplates.find(({ mealTemplateId }) => mealTemplateId === id);
  if (!template) throw new Refusal(404, 'This recipe has been deleted', 404);
  // Templates without an owner are shared. For one with an owner, the caller must pass the check
  // for that user.
  if (template.ownerID) findManaged(call, template.ownerID);
  return template;
};

/** Rejects a meal name that the user already has. */
const checkName = ({ business }: Call, ownerID: number | undefined, mealName: string, except?: KeptTemplate) => {
  const plain = (name: string) => name.trim().toLowerCase();
  // Names are compared per owner, without case and outer spaces, so "Lentil Soup " clashes with
  // "lentil soup". `except` is the recipe being edited, which would otherwise clash with itself.
  const isTaken = business.mealTemplates.some(
    (one) => one !== except && one.ownerID === ownerID && plain(one.mealName) === plain(mealName),
  );
  if (isTaken) throw new Refusal(406, 'This name is taken', RefusalCode.mealNameTaken);
};

/**
 * Shared templates have no owner and are refused here, so handlers that use this can rely on
 * `ownerID`.
 */
const findOwn = (call: Call, id: number) => {
  const template = findTemplate(call, id);
  if (!template.ownerID) throw new Refusal(403, 'Only your own recipes can be changed', 403);
  return template;
};

/** Converts a template to a list item. */
export const toListItem = ({
  foods,
  cookInstruction,
  description,
  manualFoods,
  look,
  sides,
  changed,
  ownerID,
  groupID,
  ...item
}: KeptTemplate): SavedMealListItem => item;

/** Returns the complete template, with the foods for the given number of servings. */
const toEntry = (template: KeptTemplate, multiplier?: number): SavedMealEntry => {
  const { look, sides, changed, ownerID, groupID, ...entry } = template;
  // The foods are stored for the whole recipe. For 3 servings of a recipe that makes 2, the share
  // is 3 / 2 = 1.5. Without a multiplier the foods stay as stored.
  const share = multiplier ? multiplier / (template.recipeServingAmount || 1) : 1;
  return { ...entry, foods: scaleFoods(template.foods, share) };
};

/**
 * Returns a filter that needs every word somewhere in the name, in any order: "sal chi" finds
 * "Chicken salad". Without words it lets all names through.
 */
const hasTerm = (term = '') => {
  const words = term.toLowerCase().split(' ').filter(Boolean);
  return ({ mealName }: KeptTemplate) => words.every((word) => mealName.toLowerCase().includes(word));
};
/**
 * `total` counts all matches and not just this page, so that the client knows when to stop
 * loading.
 */
const toPage = (found: readonly KeptTemplate[], start: number, count: number): MealTemplatePage => ({
  mealTemplates: found.slice(start, start + count).map(toListItem),
  total: found.length,
});

/** Returns the templates that the user can see and that match the filter, the latest first. */
export const findTemplates = (call: Call, { userId, searchTerm, filters }: Omit<MealLibraryRequest, 'sort'>) => {
  const { templateTypes, excludes = [], mealTypes = [], tags = [], sides = [], prepareTime } = filters;
  const { business, account } = call;
  // A client's recipes are shown for the requested user, or for the caller if there is none. Group
  // recipes need the caller's own group.
  const isSeen = ({ templateType, ownerID, groupID }: KeptTemplate) =>
    templateTypes.includes(templateType as (typeof templateTypes)[number]) &&
    (templateType !== 'client' || ownerID === (userId ?? account.id)) &&
    (templateType !== 'group' || groupID === account.groupID);
  // Filters without a value let everything through. A template needs all the requested tags, but
  // just one of the meal types and one of the sides. Missing times count as 0, so 10 minutes of
  // preparation and 20 of cooking pass a limit of 30. `filter` returns a new array, so sorting
  // does not reorder the stored list.
  return business.mealTemplates
    .filter(isSeen)
    .filter(hasTerm(searchTerm))
    .filter((one) => !one.includes?.some((content) => excludes.includes(content)))
    .filter((one) => !mealTypes.length || one.mealTypes?.some((type) => mealTypes.includes(type)))
    .filter((one) => tags.every((tag) => one.tags?.includes(tag)))
    .filter((one) => !sides.length || one.sides.some((side) => sides.includes(side)))
    .filter((one) => !prepareTime || (one.prepareTime ?? 0) + (one.cookTime ?? 0) <= Number(prepareTime))
    .sort((one, other) => other.changed - one.changed);
};

const unmark = ({ business }: Call, userID: number, id: number) => {
  business.favoriteMeals[userID] = business.favoriteMeals[userID]?.filter((one) => one !== id);
};
/**
 * Removing the ID first prevents duplicates and moves a repeated favourite to the front: marking 7
 * in [3, 5, 7] gives [7, 3, 5].
 */
const mark = (call: Call, userID: number, id: number) => {
  unmark(call, userID, id);
  call.business.favoriteMeals[userID] = [id, ...(call.business.favoriteMeals[userID] ?? [])];
};
/**
 * Replaces the list instead of changing it, so code must read `business.mealTemplates` again
 * afterwards.
 */
const drop = ({ business }: Call, template: KeptTemplate) => {
  business.mealTemplates = business.mealTemplates.filter((one) => one !== template);
};

type Recipe = MealTemplateRequest & { mealTemplateId?: number };
/** Converts a request to a recipe. `null` means that the field has no value. */
const toRecipe = ({ userId, mealTemplateId, prepareTime, cookTime, ...recipe }: Recipe) => ({
  ...recipe,
  prepareTime: prepareTime ?? undefined,
  cookTime: cookTime ?? undefined,
  ...summarize(recipe.foods, recipe.recipeServingAmount),
});

type Favorite = { userId: number; mealTemplateId: number };

export const mealTemplatesApi: Api = {
  [paths.getTabMealsLibrary]: (call: Call<MealLibraryRequest>) => {
    const { start, count, userId, filters, caloriesTarget } = call.body;
    if (userId) findManaged(call, userId);
    const found = findTemplates(call, call.body);
    // Without a calorie filter or target the stored templates are returned as they are. Otherwise
    // `toCandidates` works out the meals, and paging must come after it, because `total` is the
    // number of candidates.
    if (!filters.calories && !caloriesTarget) return toPage(found, start, count);
    const meals = toCandidates(found, call.body);
    return { mealTemplates: meals.slice(start, start + count), total: meals.length };
  },
  [paths.getSavedMeal]: (call: Call<{ mealTemplateId: number; multiplier?: number }>) =>
    toEntry(findTemplate(call, call.body.mealTemplateId), call.body.multiplier),

  // A client's own recipes

  [paths.addMealTemplate]: (call: Call<Recipe>) => {
    const { userId, mealName } = call.body;
    // `findManaged` runs while the arguments are evaluated, so the user is checked before the
    // name.
    checkName(call, findManaged(call, userId).id, mealName);
    const { mealTemplateId } = addTemplate(call.business, { ...toRecipe(call.body), ownerID: userId });
    return { mealTemplateId };
  },
  [paths.setMealTemplate]: (call: Call<Recipe & { mealTemplateId: number }>) => {
    const recipe = findOwn(call, call.body.mealTemplateId);
    checkName(call, recipe.ownerID, call.body.mealName, recipe);
    // Changes the stored object in place, so the ID and the favourites that point to it stay
    // valid. `toRecipe` always sets both times, so a time that the request leaves out is cleared.
    // The new `changed` moves the recipe to the top of the library.
    Object.assign(recipe, toRecipe(call.body), { changed: Date.now() });
  },
  [paths.deleteMealTemplate]: (call: Call<{ mealTemplateId: number }>) => {
    const recipe = findOwn(call, call.body.mealTemplateId);
    // Done before the recipe goes, so that its owner's favourites keep no ID without a template.
    // Other lists can still hold the ID, which `getSavedMealsList` tolerates.
    unmark(call, recipe.ownerID!, recipe.mealTemplateId);
    drop(call, recipe);
  },

  // Favourites: meals that a client has saved, and recipes that they have marked

  [paths.getSavedMealsList]: (call: Call<{ userId: number; start: number; count: number; searchTerm?: string }>) => {
    const { userId, start, count, searchTerm } = call.body;
    const ids = call.business.favoriteMeals[findManaged(call, userId).id] ?? [];
    // Follows the order of the favourites, the last marked first. An ID whose template has been
    // deleted yields an empty array, which `flatMap` drops.
    const found = ids.flatMap((id) => call.business.mealTemplates.find((one) => one.mealTemplateId === id) ?? []);
    // The search runs before paging, so `total` counts the matches.
    return toPage(found.filter(hasTerm(searchTerm)), start, count);
  },
  [paths.saveToSavedMeals]: (call: Call<{ id: number; mealGuid: string; mealName: string }>) => {
    const { id, mealGuid, mealName } = call.body;
    const day = findDay(call, id);
    const { foods, description, look, photo, hasImage, name } = findMeal(day, mealGuid);
    // The meal is saved for the user whose day it is, who can be a client of the caller.
    checkName(call, day.userID, mealName);
    const media = photo ? { id: photo, mediaType: 'image' as const, modified: String(Date.now()) } : undefined;
    // The foods are cloned so that later changes to the diary don't reach the saved meal. A meal
    // with an image takes over its photo or, without one, the look for the drawing.
    const { mealTemplateId } = addTemplate(call.business, {
      mealName,
      description,
      foods: structuredClone(foods),
      ...summarize(foods),
      templateType: 'user',
      ownerID: day.userID,
      mealTypes: [name],
      ...(hasImage && (media ? { media } : { look })),
    });
    // Without this mark the new meal would not appear in the list of saved meals.
    mark(call, day.userID, mealTemplateId);
  },
  [paths.setSavedMeal]: (call: Call<SetSavedMealRequest>) => {
    const { mealTemplateId, mealName, description, foods } = call.body;
    const meal = findOwn(call, mealTemplateId);
    // The name is checked only if it changes, so other edits can't fail because of it.
    if (mealName !== meal.mealName) checkName(call, meal.ownerID, mealName, meal);
    Object.assign(meal, { mealName, changed: Date.now() });
    // Leaving out the description keeps the old one, unlike in `setMealTemplate`, where the
    // request replaces the recipe's times as well.
    if (description !== undefined) meal.description = description;
    // The nutrition summary is derived from the foods, so both must change together.
    if (foods) Object.assign(meal, { foods }, summarize(foods, meal.recipeServingAmount));
  },

  [favoriteMealPaths.get]: ({ business, body }: Call<Favorite>) => ({
    isFavorite: business.favoriteMeals[body.userId]?.includes(body.mealTemplateId) ?? false,
  }),
  [favoriteMealPaths.add]: (call: Call<Favorite>) => {
    const { userId, mealTemplateId } = call.body;
    // Refuses an unknown recipe before its ID gets into the favourites.
    findTemplate(call, mealTemplateId);
    mark(call, findManaged(call, userId).id, mealTemplateId);
  },
  /** Removes a favourite. A saved meal exists only as a favourite, so it is deleted. */
  [favoriteMealPaths.delete]: (call: Call<Favorite>) => {
    const { userId, mealTemplateId } = call.body;
    // The mark goes first, so it disappears even if the template no longer exists and the lookup
    // below ends in a 404.
    unmark(call, findManaged(call, userId).id, mealTemplateId);
    const template = findTemplate(call, mealTemplateId);
    // Recipes of other types just lose their mark and stay in the library.
    if (template.templateType === 'user') drop(call, template);
  },
};

/** Stores an uploaded photo of a recipe or a saved meal. */
export const seedTemplatePhotos: Seed = (business) => {
  business.uploads.mealTemplateMedia = ({ id, data, ...call }) => {
    // `findOwn` limits uploads to templates with an owner. The upload names the template in
    // `attachTo`, which is converted because IDs are compared strictly as numbers.
    const template = findOwn({ business, ...call } as Call, Number(data.attachTo));
    const modified = Date.now();
    template.media = { id, mediaType: 'image', modified: String(modified) };
    // The photo replaces the drawing, so the look is no longer needed.
    template.look = undefined;
    return { id, modified };
  };
};
