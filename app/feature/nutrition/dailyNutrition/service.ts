import { map } from 'rxjs';
import type {
  AddMealRequest,
  DailyNutrition,
  Food,
  FoodServing,
  MealCopyRequest,
  MealFoodType,
  MealLibraryRequest,
  MealTemplatePage,
  MealTemplateRequest,
  MealTrackRequest,
  SavedMealEntry,
  SetMealRequest,
  SetSavedMealRequest,
} from '@/common/nutrition/types';
import type { RequestService, Result } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { toDay, toEntry, toFoods, toTemplatePage } from '@/feature/nutrition/dailyNutrition/answers';
import { DayChanges } from '@/feature/nutrition/dailyNutrition/dayChanges';
import { nutritionPaths as paths } from '@/feature/nutrition/dailyNutrition/paths';
import type { MfpUpsell } from '@/feature/nutrition/mealTracker/types';

type Page = { start: number; count: number; searchTerm?: string };
type OwnFood = { userID: number; name: string; serving: FoodServing[] };

/** Applies to what an answer says, and leaves the rest of it. */
const mapData = <From, To>(shape: (data: From) => To) =>
  map(({ data, ...answer }: Result<From>): Result<To> => ({ ...answer, data: shape(data) }));

/** `asked` is what the request says of the day, which the answer may leave out. */
const toDayAnswer = ({ nutrition }: { nutrition?: DailyNutrition }, asked: Partial<DailyNutrition>) => {
  if (!nutrition) throw new Error('The answer lacks its day');
  return { nutrition: toDay({ ...asked, ...nutrition }) };
};

/** What users eat, by day; the foods, and the meals that can be logged again. */
export class DailyNutritionService {
  private readonly changes = new DayChanges();

  constructor(readonly service: RequestService) {}

  private ask<Data = unknown>(url: string, body: object) {
    return this.service.fetch$<Data>({ url, body });
  }

  private readDay(url: string, body: object, asked: Partial<DailyNutrition> = {}) {
    return this.changes.read(
      this.ask<{ nutrition?: DailyNutrition }>(url, body).pipe(map(({ data }) => toDayAnswer(data, asked))),
    );
  }

  // Days

  /** A day without meals has no id. */
  get$(userID: number, date: string) {
    return this.readDay(paths.get, { userID, date }, { userID, date });
  }
  getById$(id: number) {
    return this.readDay(paths.getById, { id });
  }
  /** The days on which something was written down, the oldest first. */
  getList$(userID: number, startDate: string, endDate: string) {
    return this.ask<{ nutrition?: DailyNutrition[] }>(paths.getList, { userID, startDate, endDate }).pipe(
      mapData(({ nutrition = [] }) => ({ nutrition: readList(nutrition, toDay, 'date') })),
    );
  }
  delete$(id: number) {
    return this.changes.change({ id }, this.ask(paths.delete, { id }));
  }

  // Their meals

  /** Gives the id of the day and the new meal's guid. */
  addMeal$(meal: AddMealRequest) {
    const { userID, date } = meal;
    return this.changes.change({ userID, date }, this.ask<{ id: number; mealGuid: string }>(paths.addMeal, meal));
  }
  setMeal$(meal: SetMealRequest) {
    return this.changes.change({ id: meal.id }, this.ask(paths.setMeal, meal));
  }
  deleteMeal$(id: number, mealGuid: string) {
    return this.changes.change({ id }, this.ask(paths.deleteMeal, { id, mealGuid }));
  }
  copyMeal$(meal: MealCopyRequest) {
    const { userID, toDate } = meal;
    return this.changes.change({ userID, date: toDate }, this.ask(paths.copyMeal, meal));
  }
  trackMeal$(meal: MealTrackRequest) {
    const { userId, toDate } = meal;
    return this.changes.change({ userID: userId, date: toDate }, this.ask(paths.trackMeal, meal));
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
    return this.ask(paths.addFavoriteFood, { userID, foodId });
  }
  deleteFavoriteFood$(userID: number, foodId: number) {
    return this.ask(paths.deleteFavoriteFood, { userID, foodId });
  }

  addCustomFood$(food: OwnFood) {
    return this.ask<{ foodId: number }>(paths.addCustomFood, food);
  }
  /** A changed food has another id. */
  setCustomFood$(food: OwnFood & { foodId: number }) {
    return this.ask<{ foodId: number }>(paths.setCustomFood, food);
  }
  deleteCustomFood$(userID: number, foodId: number) {
    return this.ask(paths.deleteCustomFood, { userID, foodId });
  }

  // What can be logged again

  getSavedMealsList$(request: { userId: number } & Page) {
    return this.ask<Partial<MealTemplatePage>>(paths.getSavedMealsList, request).pipe(mapData(toTemplatePage));
  }
  /** With the foods for so many servings, or for all that the recipe makes. */
  getSavedMeal$(mealTemplateId: number, multiplier?: number) {
    return this.ask<SavedMealEntry>(paths.getSavedMeal, { mealTemplateId, multiplier }).pipe(mapData(toEntry));
  }
  /** Keeps a logged meal. `id` is that of its day. */
  saveToSavedMeals$(meal: { id: number; mealGuid: string; mealName: string }) {
    return this.ask(paths.saveToSavedMeals, meal);
  }
  setSavedMeal$(meal: SetSavedMealRequest) {
    return this.ask(paths.setSavedMeal, meal);
  }
  addMealTemplate$(recipe: MealTemplateRequest) {
    return this.ask<{ mealTemplateId: number }>(paths.addMealTemplate, recipe);
  }
  setMealTemplate$(recipe: MealTemplateRequest & { mealTemplateId: number }) {
    return this.ask(paths.setMealTemplate, recipe);
  }
  deleteMealTemplate$(mealTemplateId: number) {
    return this.ask(paths.deleteMealTemplate, { mealTemplateId });
  }
  getTabMealsLibrary$(request: MealLibraryRequest) {
    return this.ask<Partial<MealTemplatePage>>(paths.getTabMealsLibrary, request).pipe(mapData(toTemplatePage));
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
