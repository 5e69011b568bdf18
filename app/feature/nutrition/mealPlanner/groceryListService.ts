import { catchError, map, type Observable, of, throwError } from 'rxjs';
import { getErrorResponseData, NOT_FOUND_CODE } from '@/core/requests/helpers';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { records } from '@/core/server/records';
import { AWAITING_FOOD_CATEGORIZATION_ID, foodCategoryOptions } from '@/feature/nutrition/mealPlanner/foodCategories';
import { groceryListPaths as paths } from '@/feature/nutrition/mealPlanner/paths';
import type {
  GroceryItemCheck,
  GroceryListAnswer,
  GroceryListRecord,
  GroceryListRequest,
} from '@/feature/nutrition/mealPlanner/types/grocery';

const toRecord = ({ foods, specialFoods, ...list }: GroceryListAnswer): GroceryListRecord => {
  if (!list.groceryListId || !(foods || specialFoods)) throw new Error('The answer lacks the grocery list');
  const byName = readList(foods ?? [], 'id', 'name')
    .map(({ unit = '', groceryListItemId = [], ...food }) => ({ ...food, unit, groceryListItemId }))
    .sort((one, other) => one.name.localeCompare(other.name));
  const special = readList(specialFoods ?? [], 'groceryFoodId', 'specialMealName').map(
    ({ recipeServingAmount = 1, amountOfServingsToBuy = recipeServingAmount, ...meal }) => ({
      ...meal,
      recipeServingAmount,
      amountOfServingsToBuy,
    }),
  );
  const foodsByCategoryId: Record<number, number[]> = {};
  for (const { id, categoryId = AWAITING_FOOD_CATEGORIZATION_ID } of byName) {
    // The list has a section for each known category. Foods of other categories are listed as not categorized yet.
    const shown = categoryId in foodCategoryOptions ? categoryId : AWAITING_FOOD_CATEGORIZATION_ID;
    foodsByCategoryId[shown] ??= [];
    foodsByCategoryId[shown].push(id);
  }
  return {
    ...list,
    foodsIds: byName.map(({ id }) => id),
    foodsById: Object.fromEntries(byName.map((food) => [food.id, food])),
    specialFoodsIds: special.map(({ groceryFoodId }) => groceryFoodId),
    specialFoodsById: Object.fromEntries(special.map((food) => [food.groceryFoodId, food])),
    foodsByCategoryId,
  };
};

const findChecked = ({ foodsById = {}, specialFoodsById = {} }: Partial<GroceryListRecord>) =>
  Object.entries({ foodsById, specialFoodsById }).flatMap(([kind, entries]) =>
    Object.entries(entries).flatMap(([id, entry]) => (entry?.isChecked ? `${kind} ${id}` : [])),
  );

/** The id of the list that the user has seen, and its checked items. The list isn't deleted if they have changed since. */
const toSeen = (list: Partial<GroceryListRecord> = {}) => ({ id: list.groceryListId, checked: findChecked(list) });

/** Requests for the grocery lists of meal plans. */
export class GroceryListService {
  constructor(readonly service: RequestService) {}

  /**
   * Creates a list that replaces the one that the user has `seen`. Must not run twice, because the second list would replace
   * the first one and lose the items that were checked there.
   */
  generate$(body: GroceryListRequest, seen?: GroceryListRecord) {
    return this.service.add$<GroceryListAnswer, GroceryListRecord, number | undefined, ReturnType<typeof toSeen>>(
      {
        url: paths.generate,
        record: records.groceriesOf(body.userId),
        read$: (own) => new GroceryListService(own).find$(body.userId).pipe(map(toSeen)),
        seen: toSeen(seen),
        edit: (list) => list,
        body: () => body,
      },
      {
        duplicateKey: body,
        mark: seen?.groceryListId,
        find$: (before) =>
          this.find$(body.userId).pipe(map((list) => (list?.groceryListId === before ? undefined : list))),
      },
      toRecord,
    );
  }

  get$(userId: number) {
    return this.service
      .read$<GroceryListAnswer>({ url: paths.get, body: { userId } })
      .pipe(map(({ data }) => toRecord(data)));
  }

  /** `undefined` if there is no list. */
  private find$(userId: number): Observable<GroceryListRecord | undefined> {
    return this.get$(userId).pipe(
      catchError((failure) =>
        getErrorResponseData(failure)?.code === NOT_FOUND_CODE ? of(undefined) : throwError(() => failure),
      ),
    );
  }

  /** Deletes the list. Fails if it has changed since the user has `seen` it. */
  delete$(userID: number, seen: GroceryListRecord) {
    const { groceryListId = 0 } = seen;
    return this.service.remove$({
      url: paths.delete,
      record: records.groceryList(groceryListId),
      read$: (own) => new GroceryListService(own).get$(userID).pipe(map(toSeen)),
      seen: toSeen(seen),
      body: { groceryListId },
    });
  }

  checkOne$(body: GroceryItemCheck) {
    return this.service.set$({
      url: paths.checkItem,
      body,
      isPlain: true,
      record: records.groceryList(body.groceryListId),
    });
  }

  /**
   * Unchecks all items. If an earlier attempt has reached the server, doesn't repeat the request, because it would also uncheck
   * the items that were checked since.
   */
  checkAll$(userID: number, groceryListId: number) {
    let before: string[] | undefined;
    return this.service.set$({
      url: paths.checkAllItems,
      record: records.groceryList(groceryListId),
      read$: (own) => new GroceryListService(own).get$(userID),
      body: { groceryListId, isChecked: false },
      when(list) {
        const checked = findChecked(list);
        const isArrived = before?.some((id) => !checked.includes(id)) === true;
        before = checked;
        return !isArrived;
      },
    });
  }
}

declare module '@/core/store/state' {
  interface Services {
    groceryListService: GroceryListService;
  }
}
