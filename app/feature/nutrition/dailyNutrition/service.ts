import isEqual from 'fast-deep-equal';
import { filter, map, mergeMap, type Observable, of } from 'rxjs';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import {
  type AddMealRequest,
  type DailyNutrition,
  type EditedMeal,
  type Food,
  type FoodServing,
  type LoggedMeal,
  type MealCopyRequest,
  type MealFoodEntry,
  MealFoodType,
  type MealLibraryRequest,
  type MealTemplatePage,
  type MealTrackRequest,
  type SavedMealEntry,
  type SavedMealListItem,
  type SetMealRequest,
  TemplateTypes,
} from '@/common/nutrition/types';
import { searchEither$ } from '@/common/search/plainSigns';
import { NotThere } from '@/core/server/failures';
import { changesOf } from '@/core/server/mergeEdit';
import type { RequestService } from '@/core/server/RequestService';
import { isValidResponse, listIn, readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import type { Edit, EditedChange, Result, Texts } from '@/core/server/types';
import { toDay, toEntry, toFoods, toTemplatePage } from '@/feature/nutrition/dailyNutrition/answers';
import { isAt, isSameFood, isSameMeal, isSameTemplate } from '@/feature/nutrition/dailyNutrition/arrived';
import { DayChanges } from '@/feature/nutrition/dailyNutrition/dayChanges';
import {
  type Recipe,
  toChangeable,
  toEditedMeal,
  toRecipe,
  toRecipeRequest,
} from '@/feature/nutrition/dailyNutrition/edits';
import { nutritionPaths as paths } from '@/feature/nutrition/dailyNutrition/paths';
import { checkFoods, toSeenDay, toSeenMeal, toSeenTemplate } from '@/feature/nutrition/dailyNutrition/seen';
import type { MfpUpsell } from '@/feature/nutrition/mealTracker/types';

type Page = { start: number; count: number; searchTerm?: string };
type OwnFood = { userID: number; name: string; serving: FoodServing[] };
/** The server's response to a new meal: the id of its day, and the guid of the meal. */
type Added = { id: number; mealGuid: string };
/** A function that returns the meals that the screen currently shows for the day. */
type GetShown = () => readonly LoggedMeal[] | undefined;
type NewMeals<Mark> = {
  userID: number;
  date: string;
  /** Identifies this attempt to add meals. `isIt` uses it to recognise the meals that this attempt has added. */
  mark?: Mark;
  isIt: (meal: LoggedMeal, mark: Mark) => boolean;
  getShown?: GetShown;
  /** Has the same value in every attempt to add this meal, even if the user edits the meal between two attempts. */
  duplicateKey?: unknown;
  /**
   * Whether the user has edited the meal since the attempt with this mark. If so, and if that attempt has reached the server,
   * the edited meal replaces the one that it has added.
   */
  isOutdated?: (mark: Mark) => boolean;
};

/** After a lost response, the app searches this many of the newest entries for the one that it has tried to add. */
const NEWEST = 20;

/** Converts the data of a response and keeps its other fields. */
const mapData = <From, To>(shape: (data: From) => To) =>
  map(({ data, ...answer }: Result<From>): Result<To> => ({ ...answer, data: shape(data) }));

/** `maybeApplied` is true if the app was killed during an earlier attempt. The server may already have applied that change. */
type MaybeApplied = { maybeApplied?: boolean };
/**
 * The texts that need a decision if two users have changed them: the app asks the user which version to keep. It doesn't ask if
 * it was killed since the change, and keeps the server's text.
 */
const textsOf = ({ maybeApplied }: MaybeApplied = {}) => (maybeApplied ? [] : (['description'] as const));

type TemplateChange<Item> = MaybeApplied & {
  read: (entry: SavedMealEntry) => Item;
  toBody: (item: Item) => object;
  texts: Texts<Item>;
};

/**
 * `asked` has the day's fields from the request, because the response may lack them. It may even lack the whole day, if nothing
 * was eaten yet, or the meals, if all of them were deleted.
 */
const toDayAnswer = (data: { nutrition?: DailyNutrition }, asked?: DailyNutrition) => {
  const nutrition = data.nutrition ?? (isValidResponse(data) ? asked : undefined);
  if (!nutrition) throw new Error('The answer lacks its day');
  return { nutrition: toDay({ ...asked, ...nutrition }) };
};

/** Requests for nutrition days, foods, recipes and favourite meals. */
export class DailyNutritionService {
  private readonly changes = new DayChanges();
  /**
   * Maps a food's first id to its newest one. The server gives a food a new id at each change, and a form may know only the
   * first one after a lost response.
   */
  private readonly foodIds = new Map<number, number>();

  constructor(readonly service: RequestService) {}

  private ask<Data = unknown>(url: string, body: object) {
    return this.service.read$<Data>({ url, body });
  }

  /**
   * Loads a day without waiting for its pending changes. The changes themselves use this function and would otherwise wait for
   * themselves forever.
   */
  private askDay(url: string, body: object, asked?: DailyNutrition) {
    return this.ask<{ nutrition?: DailyNutrition }>(url, body).pipe(map(({ data }) => toDayAnswer(data, asked)));
  }
  private askDate(userID: number, date: string) {
    return this.askDay(paths.get, { userID, date }, { userID, date });
  }

  // Days

  /** Returns a day of a user. A day without meals may have no id. If the day is being changed, returns it again after the change. */
  get$(userID: number, date: string) {
    return this.changes.read(this.askDate(userID, date));
  }
  getById$(id: number) {
    return this.changes.read(this.askDay(paths.getById, { id }));
  }
  /** Returns the days with entries, the oldest first. */
  getList$(userID: number, startDate: string, endDate: string) {
    return this.ask<{ nutrition?: DailyNutrition[] }>(paths.getList, { userID, startDate, endDate }).pipe(
      mapData((data) => ({ nutrition: readList(listIn(data, 'nutrition'), toDay, 'date') })),
    );
  }
  /** Deletes a day. Fails if others have added something that the user hasn't `seen`. */
  delete$(id: number, { userID, date, seen }: { userID: number; date: string; seen?: DailyNutrition }) {
    const deleted$ = this.service.remove$({
      url: paths.delete,
      record: records.nutritionDay(userID, date),
      read$: (own) =>
        new DailyNutritionService(own).askDay(paths.getById, { id }).pipe(map(({ nutrition }) => toSeenDay(nutrition))),
      seen: seen && toSeenDay(seen),
      when: ({ meals }) => Object.keys(meals).length > 0,
      body: { id },
    });
    return this.changes.change({ id }, deleted$);
  }

  // Meals of a day

  /** Adds meals to a day. Returns the ids of the day and the meal. */
  private log$<Mark>(url: string, body: object, { userID, date, mark, isIt, getShown, ...more }: NewMeals<Mark>) {
    const { duplicateKey = { ...body, toMealTime: undefined }, isOutdated } = more;
    const find = (meals: readonly LoggedMeal[] = [], by: Mark) => meals.find((meal) => isIt(meal, by));
    const added$ = this.service.add$<Added, Added, Mark>(
      { url, body, record: records.nutritionDay(userID, date) },
      {
        mark,
        duplicateKey,
        find$: (by) =>
          this.askDate(userID, date).pipe(
            mergeMap(({ nutrition: { id, meals } }): Observable<Added | undefined> => {
              const { mealGuid } = find(meals, by) ?? {};
              if (!mealGuid || id === undefined) return of(undefined);
              return isOutdated?.(by)
                ? this.deleteMeal$(id, mealGuid).pipe(map(() => undefined))
                : of({ id, mealGuid });
            }),
          ),
        isShown: (by) => find(getShown?.(), by) !== undefined,
      },
    );
    return this.changes.change({ userID, date }, added$);
  }

  /**
   * Adds a meal and returns the ids of its day and of the meal. `mealTime` identifies the meal in all attempts, because the
   * user may edit everything else between two attempts.
   */
  addMeal$(meal: AddMealRequest) {
    const { userID, date, mealTime } = meal;
    return this.log$(paths.addMeal, meal, {
      ...{ userID, date, mark: meal, duplicateKey: [userID, date, mealTime] },
      isIt: (one, sent) => isSameMeal(sent)(one),
      isOutdated: (sent) => JSON.stringify(sent) !== JSON.stringify(meal),
    });
  }
  /**
   * Returns the options that requests to change and to delete a meal have in common. `seen` is the meal as the user has seen
   * it.
   */
  private ofMeal(id: number, mealGuid: string, seen?: LoggedMeal) {
    return {
      record: records.meal(mealGuid),
      read$: (own: RequestService) =>
        new DailyNutritionService(own).askDay(paths.getById, { id }).pipe(
          map(({ nutrition: { meals = [] } }) => {
            const meal = meals.find((one) => one.mealGuid === mealGuid);
            if (!meal) throw new NotThere('The meal is gone');
            return toChangeable(checkFoods(meal, seen));
          }),
        ),
    };
  }
  /** Saves the changes of a meal. If its type has changed, that is sent in a separate request without the foods. */
  setMeal$({ id, date }: { id: number; date: string }, { seen, edited }: Edit<LoggedMeal>, options?: MaybeApplied) {
    const { mealGuid } = seen;
    const isOtherType = seen.name !== edited.name;
    const request: EditedChange<ReturnType<typeof toChangeable>> = {
      ...this.ofMeal(id, mealGuid, seen),
      url: paths.setMeal,
      edit: { seen: toChangeable(seen), edited: toChangeable(edited) },
      keys: { foods: 'foodId' },
      texts: textsOf(options),
      ...options,
      body: ({ foods, newerName, ...others }): SetMealRequest => ({
        ...{ id, mealGuid, date, ...others },
        ...(isOtherType ? { mode: 'changeMealType' } : { foods, name: newerName ?? others.name }),
      }),
    };
    return this.changes.change({ id }, this.service.set$(request));
  }
  /** Deletes a meal. Fails if others have added something that the user hasn't `seen`. */
  deleteMeal$(id: number, mealGuid: string, seen?: LoggedMeal) {
    const request = { ...this.ofMeal(id, mealGuid), url: paths.deleteMeal, body: { id, mealGuid } };
    return this.changes.change({ id }, this.service.remove$({ ...request, seen: seen && toSeenMeal(seen) }));
  }
  /**
   * Copies a meal or a day. If the response is lost, first searches the day for the copies, so that a new attempt doesn't add
   * them twice. Copies are recognised by their time `toMealTime`. Without a `toMealTime`, every meal that the day didn't
   * contain before the request counts as a copy.
   */
  copyMeal$(meal: MealCopyRequest, getShown?: GetShown): Observable<unknown> {
    const { userID, toDate: date, toName, toMealTime, mealGuid } = meal;
    const isOfType = ({ name }: LoggedMeal) => !mealGuid || name === toName;
    if (toMealTime) {
      const isIt = (one: LoggedMeal, time: string) => isOfType(one) && isAt(one, time);
      return this.log$(paths.copyMeal, meal, { userID, date, mark: toMealTime, isIt, getShown });
    }
    return this.get$(userID, date).pipe(
      filter(({ isChanging }) => !isChanging),
      mergeMap(({ nutrition: { meals = [] } }) => {
        const mark = meals.map((one) => one.mealGuid);
        const isIt = (one: LoggedMeal, known: string[]) => isOfType(one) && !known.includes(one.mealGuid);
        return this.log$(paths.copyMeal, meal, { userID, date, mark, isIt, getShown });
      }),
    );
  }
  trackMeal$(meal: MealTrackRequest, getShown?: GetShown): Observable<unknown> {
    const { userId: userID, toDate, toMealTime: mark, toMealType } = meal;
    const isIt = (one: LoggedMeal, time: string) => one.name === toMealType && isAt(one, time);
    return this.log$(paths.trackMeal, meal, { userID, date: getAPIFormattedDate(toDate), mark, isIt, getShown });
  }

  // Foods

  getFoodList$(request: { userID: number; type: MealFoodType } & Page) {
    return this.ask<{ foods?: Food[]; total?: number }>(paths.getFoodList, request).pipe(
      mapData((data) => {
        const foods = toFoods(listIn(data, 'foods'));
        // Counts the foods before invalid ones are removed. Otherwise a page with invalid foods would look like the last one.
        return { foods, total: data.total ?? foods.length, isLast: (data.foods?.length ?? 0) < request.count };
      }),
    );
  }
  getFood$(userID: number, foodId: number) {
    return this.ask<Food>(paths.getFood, { userID, foodId }).pipe(
      mapData((food) => {
        const [read] = toFoods([food]);
        if (!read) throw new Error('The food has no serving');
        return read;
      }),
    );
  }
  /** Returns `undefined` if the barcode is unknown. */
  getFoodByBarcode$(userID: number, barcode: string) {
    return this.ask<{ food?: Food }>(paths.getFoodByBarcode, { userID, barcode }).pipe(
      mapData(({ food }) => (food ? toFoods([food])[0] : undefined)),
    );
  }
  getFavoriteFood$(userID: number, foodId: number) {
    return this.ask<{ isFavorite?: boolean }>(paths.getFavoriteFood, { userID, foodId });
  }
  addFavoriteFood$(userID: number, foodId: number) {
    const record = records.favoriteFood(userID, foodId);
    return this.service.set$({ url: paths.addFavoriteFood, body: { userID, foodId }, record, replacesPending: true });
  }
  deleteFavoriteFood$(userID: number, foodId: number) {
    const record = records.favoriteFood(userID, foodId);
    return this.service.remove$({
      url: paths.deleteFavoriteFood,
      body: { userID, foodId },
      record,
      replacesPending: true,
    });
  }

  private findCustomFood$({ userID, foodId, ...food }: OwnFood & { foodId?: number }) {
    const isSame = isSameFood(food);
    return this.getFoodList$({ userID, type: MealFoodType.Custom, start: 0, count: NEWEST }).pipe(
      // The server replaces a changed food with a new one. So if the old food is still in the list, the change hasn't reached
      // the server, and a food with the same values is just a similar one.
      map(({ data: { foods } }) => (foods.some((one) => one.foodId === foodId) ? undefined : foods.find(isSame))),
    );
  }
  /** Adds a custom food and returns its id. */
  addCustomFood$(food: OwnFood) {
    return this.service.add$<{ foodId: number }>(
      { url: paths.addCustomFood, body: food },
      { find$: () => this.findCustomFood$(food) },
    );
  }
  /**
   * Changes a custom food and returns its new id, because the server replaces the food with a new one. If the response to an
   * earlier attempt was lost, finds the food that this attempt has created, and changes that one.
   */
  setCustomFood$(asked: OwnFood & { foodId: number }): Observable<{ foodId: number }> {
    const food = { ...asked, foodId: this.foodIds.get(asked.foodId) ?? asked.foodId };
    const { userID, foodId } = food;
    return this.service
      .add$(
        { url: paths.setCustomFood, body: food, record: records.food(userID, foodId) },
        {
          duplicateKey: [userID, foodId],
          mark: food,
          find$: (sent) => this.findCustomFood$(sent).pipe(map((found) => found && { id: found.foodId, sent })),
        },
        (changed: { foodId: number }) => ({ id: changed.foodId, sent: food }),
      )
      .pipe(
        mergeMap(({ id, sent }) => {
          if (isEqual(sent, food)) return of({ foodId: id });
          this.foodIds.set(asked.foodId, id);
          return this.setCustomFood$(asked);
        }),
      );
  }
  deleteCustomFood$(userID: number, foodId: number) {
    const record = records.food(userID, foodId);
    return this.service.remove$({
      url: paths.deleteCustomFood,
      body: { userID, foodId },
      record,
      replacesPending: true,
      validFor: 'always',
    });
  }

  // Recipes and favourite meals

  private findTemplates$(url: string, { searchTerm, ...request }: Page) {
    const ask$ = (name?: string) =>
      this.ask<Partial<MealTemplatePage>>(url, { ...request, searchTerm: name }).pipe(mapData(toTemplatePage));
    return searchTerm ? searchEither$(searchTerm, ask$, ({ data }) => data.total) : ask$();
  }
  getSavedMealsList$(request: { userId: number } & Page) {
    return this.findTemplates$(paths.getSavedMealsList, request);
  }
  /**
   * Returns a recipe with the amounts for `multiplier` servings. Without a `multiplier`, the amounts are for the whole recipe.
   */
  getSavedMeal$(mealTemplateId: number, multiplier?: number) {
    return this.ask<SavedMealEntry>(paths.getSavedMeal, { mealTemplateId, multiplier }).pipe(mapData(toEntry));
  }
  /** Saves a logged meal as a favourite. `id` is the id of the day on which the meal was logged. */
  saveToSavedMeals$(
    meal: { id: number; mealGuid: string; mealName: string },
    userId: number,
    foods?: readonly MealFoodEntry[],
  ) {
    const isSame = isSameTemplate(meal.mealName, foods);
    return this.service.add$<unknown>(
      { url: paths.saveToSavedMeals, body: meal },
      {
        find$: () =>
          this.getSavedMealsList$({ userId, start: 0, count: NEWEST }).pipe(
            map(({ data }) => data.mealTemplates.find(isSame)),
          ),
      },
    );
  }
  /** Merges an edit into the server's current favourite or recipe. Without `seen`, replaces the whole record. */
  private changeTemplate$<Item extends { foods?: MealFoodEntry[] }>(
    url: string,
    mealTemplateId: number,
    { seen, edited }: { seen?: Item; edited: Item },
    { read, toBody, texts, ...options }: TemplateChange<Item>,
  ) {
    return this.service.set$({
      url,
      record: records.mealTemplate(mealTemplateId),
      read$: (own) =>
        new DailyNutritionService(own)
          .ask<SavedMealEntry>(paths.getSavedMeal, { mealTemplateId })
          .pipe(map(({ data }) => read(toEntry(checkFoods(data, seen))))),
      ...(seen ? { edit: { seen, edited }, texts } : { edit: () => edited }),
      duplicateKey: edited,
      keys: { foods: 'foodId' },
      ...options,
      body: (latest: Item) => ({ mealTemplateId, ...toBody(latest) }),
    });
  }
  /** Sends only the fields that have changed. */
  setSavedMeal$(
    mealTemplateId: number,
    { seen, edited }: { seen?: EditedMeal; edited: EditedMeal },
    options?: MaybeApplied,
  ) {
    const edit = { seen: seen && toEditedMeal(seen), edited: toEditedMeal(edited) };
    const changes = changesOf<Partial<EditedMeal>>(edit.seen ?? {}, edit.edited);
    return this.changeTemplate$(paths.setSavedMeal, mealTemplateId, edit, {
      read: toEditedMeal,
      toBody: ({ mealName, description, foods }) => ({
        mealName,
        ...('description' in changes && { description }),
        ...('foods' in changes && { foods }),
      }),
      texts: textsOf(options),
      ...options,
    });
  }
  /**
   * Adds a recipe and returns its id. If an earlier attempt without a response has already added it, changes that recipe,
   * because its name is taken. If the user has changed the name since, adds a new recipe.
   */
  addMealTemplate$(userId: number, recipe: Recipe) {
    return this.service
      .add$(
        { url: paths.addMealTemplate, body: toRecipeRequest(userId, recipe) },
        {
          duplicateKey: [userId, recipe.mealName],
          mark: recipe,
          find$: (sent) =>
            this.getTabMealsLibrary$({
              userId,
              groupId: null,
              start: 0,
              count: NEWEST,
              filters: { templateTypes: [TemplateTypes.client] },
              sort: 'lastModified',
            }).pipe(
              map(({ data }) => {
                const isSame = isSameTemplate(sent.mealName, sent.foods, sent.recipeServingAmount);
                const found = data.mealTemplates.find(isSame);
                return found && { mealTemplateId: found.mealTemplateId, sent };
              }),
            ),
        },
        ({ mealTemplateId }: { mealTemplateId: number }) => ({ mealTemplateId, sent: recipe }),
      )
      .pipe(
        mergeMap(({ mealTemplateId, sent }) =>
          isEqual(sent, recipe)
            ? of(mealTemplateId)
            : this.setMealTemplate$(userId, mealTemplateId, { seen: sent, edited: recipe }).pipe(
                map(() => mealTemplateId),
              ),
        ),
      );
  }
  /** Returns the recipe as it was saved. */
  setMealTemplate$(userId: number, mealTemplateId: number, edit: { seen?: Recipe; edited: Recipe }) {
    let saved = edit.edited;
    return this.changeTemplate$(paths.setMealTemplate, mealTemplateId, edit, {
      read: toRecipe,
      toBody: (recipe) => {
        saved = recipe;
        return toRecipeRequest(userId, recipe);
      },
      // The texts for which the app asks the user which version to keep. None here: if two users have changed the same step,
      // the recipe keeps both versions.
      texts: [],
    }).pipe(map(() => saved));
  }
  /** Deletes a recipe. Fails if it has changed since the user has `seen` it in a list. */
  deleteMealTemplate$(mealTemplateId: number, seen?: SavedMealListItem) {
    return this.service.remove$({
      url: paths.deleteMealTemplate,
      record: records.mealTemplate(mealTemplateId),
      read$: (own) =>
        new DailyNutritionService(own).getSavedMeal$(mealTemplateId).pipe(map(({ data }) => toSeenTemplate(data))),
      seen: seen && toSeenTemplate(seen),
      body: { mealTemplateId },
    });
  }
  getTabMealsLibrary$(request: MealLibraryRequest) {
    return this.findTemplates$(paths.getTabMealsLibrary, request);
  }

  GetMfpUpsellCode$(userID: number) {
    return this.ask<MfpUpsell>(paths.getMfpUpsellCode, { userID }).pipe(map(({ data }) => data));
  }
}

declare module '@/core/store/state' {
  interface Services {
    dailyNutritionService: DailyNutritionService;
  }
}
