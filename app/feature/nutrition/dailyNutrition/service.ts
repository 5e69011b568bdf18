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
import { changesOf } from '@/core/server/layOver';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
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
/** A meal in its day. */
type Added = { id: number; mealGuid: string };
/** What the screen in front shows of the day by now. */
type GetShown = () => readonly LoggedMeal[] | undefined;
type NewMeals<Mark> = {
  userID: number;
  date: string;
  /** Of several tries each knows its own meals by its mark. */
  mark?: Mark;
  isIt: (meal: LoggedMeal, mark: Mark) => boolean;
  getShown?: GetShown;
  /** Tells the wish from others, where the meal itself can change before it is known to be there. */
  wish?: unknown;
  /** What has arrived of such a try gives way to the new one. */
  isOutdated?: (mark: Mark) => boolean;
};

/** The latest come first. */
const NEWEST = 20;

/** Applies to what an answer says, and leaves the rest of it. */
const mapData = <From, To>(shape: (data: From) => To) =>
  map(({ data, ...answer }: Result<From>): Result<To> => ({ ...answer, data: shape(data) }));

/** An earlier try, before the app was killed, may have arrived. */
type MayBeDone = { mayBeDone?: boolean };
/** What is left of such a try is older than all that others have written since, and replaces none of it. */
const textsOf = ({ mayBeDone }: MayBeDone = {}) => (mayBeDone ? [] : (['description'] as const));

type TemplateChange<Item> = MayBeDone & {
  read: (entry: SavedMealEntry) => Item;
  toBody: (item: Item) => object;
  texts: Texts<Item>;
};

/** `asked` is what the request says of the day, which the answer may leave out. */
const toDayAnswer = ({ nutrition }: { nutrition?: DailyNutrition }, asked: Partial<DailyNutrition>) => {
  // Only a day without meals has no id.
  if (!nutrition || (nutrition.id !== undefined && !nutrition.meals)) throw new Error('The answer lacks its day');
  return { nutrition: toDay({ ...asked, ...nutrition }) };
};

/** What users eat, by day; the foods, and the meals that can be logged again. */
export class DailyNutritionService {
  private readonly changes = new DayChanges();
  /** The newest ids of foods whose forms know only the first one, since an answer got lost. */
  private readonly foodIds = new Map<number, number>();

  constructor(readonly service: RequestService) {}

  private ask<Data = unknown>(url: string, body: object) {
    return this.service.read$<Data>({ url, body });
  }

  /** For what changes the day itself, and would wait for its own end. */
  private askDay(url: string, body: object, asked: Partial<DailyNutrition> = {}) {
    return this.ask<{ nutrition?: DailyNutrition }>(url, body).pipe(map(({ data }) => toDayAnswer(data, asked)));
  }

  // Days

  /** A day without meals has no id. One that is being changed comes once more afterwards. */
  get$(userID: number, date: string) {
    return this.changes.read(this.askDay(paths.get, { userID, date }, { userID, date }));
  }
  getById$(id: number) {
    return this.changes.read(this.askDay(paths.getById, { id }));
  }
  /** The days on which something was written down, the oldest first. */
  getList$(userID: number, startDate: string, endDate: string) {
    return this.ask<{ nutrition?: DailyNutrition[] }>(paths.getList, { userID, startDate, endDate }).pipe(
      mapData(({ nutrition }) => ({ nutrition: readList(nutrition, toDay, 'date') })),
    );
  }
  /** Deletes a day, unless others have put something in since its user has `seen` it. */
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

  // Their meals

  /** Puts meals into a day, and gives where they are. */
  private log$<Mark>(url: string, body: object, { userID, date, mark, isIt, getShown, ...more }: NewMeals<Mark>) {
    const { wish = { ...body, toMealTime: undefined }, isOutdated } = more;
    const find = (meals: readonly LoggedMeal[] = [], by: Mark) => meals.find((meal) => isIt(meal, by));
    const added$ = this.service.add$<Added, Added, Mark>(
      { url, body, record: records.nutritionDay(userID, date) },
      {
        mark,
        wish,
        find$: (by) =>
          this.askDay(paths.get, { userID, date }).pipe(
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
   * Gives the id of the day and the new meal's guid. Its form may have changed it since a try without an answer: the moment at
   * which it was begun tells it from the next meal.
   */
  addMeal$(meal: AddMealRequest) {
    const { userID, date, mealTime } = meal;
    return this.log$(paths.addMeal, meal, {
      ...{ userID, date, mark: meal, wish: [userID, date, mealTime] },
      isIt: (one, sent) => isSameMeal(sent)(one),
      isOutdated: (sent) => JSON.stringify(sent) !== JSON.stringify(meal),
    });
  }
  /** What is changed or deleted of a meal of the day with this id, given what its user has seen. */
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
  /** Saves what was changed of a meal: its type by itself, without the foods. */
  setMeal$({ id, date }: { id: number; date: string }, { seen, edited }: Edit<LoggedMeal>, options?: MayBeDone) {
    const { mealGuid } = seen;
    const isOtherType = seen.name !== edited.name;
    const request: EditedChange<ReturnType<typeof toChangeable>> = {
      ...this.ofMeal(id, mealGuid, seen),
      url: paths.setMeal,
      edit: { seen: toChangeable(seen), edited: toChangeable(edited) },
      keys: { foods: 'foodId' },
      texts: textsOf(options),
      ...options,
      body: ({ foods, ...others }): SetMealRequest => ({
        ...{ id, mealGuid, date, ...others },
        ...(isOtherType ? { mode: 'changeMealType' } : { foods }),
      }),
    };
    return this.changes.change({ id }, this.service.set$(request));
  }
  /** Deletes a meal, unless others have put something in since its user has `seen` it. */
  deleteMeal$(id: number, mealGuid: string, seen?: LoggedMeal) {
    const request = { ...this.ofMeal(id, mealGuid), url: paths.deleteMeal, body: { id, mealGuid } };
    return this.changes.change({ id }, this.service.remove$({ ...request, seen: seen && toSeenMeal(seen) }));
  }
  /** What keeps its own time is told by what its day has held before. */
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
      mapData(({ foods, total }) => {
        const read = toFoods(foods);
        // Foods that can't be read don't make a page the last one.
        return { foods: read, total: total ?? read.length, isLast: (foods?.length ?? 0) < request.count };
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
  /** Nothing when nobody knows the barcode. */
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
    return this.service.set$({ url: paths.addFavoriteFood, body: { userID, foodId }, record, isLastWord: true });
  }
  deleteFavoriteFood$(userID: number, foodId: number) {
    const record = records.favoriteFood(userID, foodId);
    return this.service.remove$({ url: paths.deleteFavoriteFood, body: { userID, foodId }, record, isLastWord: true });
  }

  private findCustomFood$({ userID, foodId, ...food }: OwnFood & { foodId?: number }) {
    const isSame = isSameFood(food);
    return this.getFoodList$({ userID, type: MealFoodType.Custom, start: 0, count: NEWEST }).pipe(
      // As long as the old one is there, nothing has taken its place: what is alike is another food.
      map(({ data: { foods } }) => (foods.some((one) => one.foodId === foodId) ? undefined : foods.find(isSame))),
    );
  }
  /** Keeps a food of the user's own, and gives its id. */
  addCustomFood$(food: OwnFood) {
    return this.service.add$<{ foodId: number }>(
      { url: paths.addCustomFood, body: food },
      { find$: () => this.findCustomFood$(food) },
    );
  }
  /**
   * Gives the food's new id: the server puts another one in its place. Where a try without an answer has done that, what the form
   * has changed since is a change of the other one.
   */
  setCustomFood$(asked: OwnFood & { foodId: number }): Observable<{ foodId: number }> {
    const food = { ...asked, foodId: this.foodIds.get(asked.foodId) ?? asked.foodId };
    const { userID, foodId } = food;
    return this.service
      .add$(
        { url: paths.setCustomFood, body: food, record: records.food(userID, foodId) },
        {
          wish: [userID, foodId],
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
      isLastWord: true,
      holds: 'always',
    });
  }

  // What can be logged again

  private findTemplates$(url: string, { searchTerm, ...request }: Page) {
    const ask$ = (name?: string) =>
      this.ask<Partial<MealTemplatePage>>(url, { ...request, searchTerm: name }).pipe(mapData(toTemplatePage));
    return searchTerm ? searchEither$(searchTerm, ask$, ({ data }) => data.total) : ask$();
  }
  getSavedMealsList$(request: { userId: number } & Page) {
    return this.findTemplates$(paths.getSavedMealsList, request);
  }
  /** With the foods for so many servings, or for all that the recipe makes. */
  getSavedMeal$(mealTemplateId: number, multiplier?: number) {
    return this.ask<SavedMealEntry>(paths.getSavedMeal, { mealTemplateId, multiplier }).pipe(mapData(toEntry));
  }
  /** Keeps a logged meal of these foods. `id` is that of its day. */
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
  /** Lays an edit over the favourite or recipe as it is by then. One that nobody had `seen` before replaces it. */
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
      wish: edited,
      keys: { foods: 'foodId' },
      ...options,
      body: (latest: Item) => ({ mealTemplateId, ...toBody(latest) }),
    });
  }
  /** What isn't changed isn't sent, and stays. */
  setSavedMeal$(
    mealTemplateId: number,
    { seen, edited }: { seen?: EditedMeal; edited: EditedMeal },
    options?: MayBeDone,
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
   * Adds a recipe, and gives its id. What the form has changed since a try without an answer goes over what has arrived: the
   * name would be taken. Under another name it is another recipe.
   */
  addMealTemplate$(userId: number, recipe: Recipe) {
    return this.service
      .add$(
        { url: paths.addMealTemplate, body: toRecipeRequest(userId, recipe) },
        {
          wish: [userId, recipe.mealName],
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
  /** Gives the recipe as it was saved. */
  setMealTemplate$(userId: number, mealTemplateId: number, edit: { seen?: Recipe; edited: Recipe }) {
    let saved = edit.edited;
    return this.changeTemplate$(paths.setMealTemplate, mealTemplateId, edit, {
      read: toRecipe,
      toBody: (recipe) => {
        saved = recipe;
        return toRecipeRequest(userId, recipe);
      },
      // Of two new versions of a step both stay.
      texts: [],
    }).pipe(map(() => saved));
  }
  /** Deletes a recipe, unless it is another one by now than its user has `seen` in a list. */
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
