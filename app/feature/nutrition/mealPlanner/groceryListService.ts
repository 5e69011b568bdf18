import { map } from 'rxjs';
import type { RequestService } from '@/core/server/RequestService';
import { readList } from '@/core/server/readList';
import { groceryListPaths as paths } from '@/feature/nutrition/mealPlanner/paths';
import type {
  GroceryItemCheck,
  GroceryListAnswer,
  GroceryListRecord,
  GroceryListRequest,
} from '@/feature/nutrition/mealPlanner/types/grocery';

const toRecord = ({ foods, specialFoods, ...list }: GroceryListAnswer): GroceryListRecord => {
  if (!list.groceryListId) throw new Error('The answer lacks the grocery list');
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
  for (const { id, categoryId = 0 } of byName) {
    foodsByCategoryId[categoryId] ??= [];
    foodsByCategoryId[categoryId].push(id);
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

const recordOf = (groceryListId: number) => `grocery list ${groceryListId}`;

/** What clients buy for the meals of their plans. */
export class GroceryListService {
  constructor(readonly service: RequestService) {}

  generate$(body: GroceryListRequest) {
    return this.service
      .set$<GroceryListAnswer>({ url: paths.generate, body, record: `groceries of ${body.userId}` })
      .pipe(map(({ data }) => toRecord(data)));
  }

  get$(userId: number) {
    return this.service
      .read$<GroceryListAnswer>({ url: paths.get, body: { userId } })
      .pipe(map(({ data }) => toRecord(data)));
  }

  delete$(groceryListId: number) {
    return this.service.remove$({ url: paths.delete, body: { groceryListId }, record: recordOf(groceryListId) });
  }

  checkOne$(body: GroceryItemCheck) {
    return this.service.set$({ url: paths.checkItem, body, record: recordOf(body.groceryListId) });
  }

  checkAll$(body: Pick<GroceryItemCheck, 'groceryListId' | 'isChecked'>) {
    return this.service.set$({ url: paths.checkAllItems, body, record: recordOf(body.groceryListId) });
  }
}

declare module '@/core/store/state' {
  interface Services {
    groceryListService: GroceryListService;
  }
}
