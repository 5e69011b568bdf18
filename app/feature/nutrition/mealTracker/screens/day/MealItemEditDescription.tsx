import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { useAppSelector } from '@/core/store/select';
import { getDayOfMeal, getMealByGuid } from '@/feature/nutrition/dailyNutrition/selectors';
import { editDescription } from '@/feature/nutrition/mealTracker/actions/meal';
import { MealDescription } from '@/feature/nutrition/mealTracker/components/description/MealDescription';

/** By meal, what was written last, and what it was to replace. */
const written = new Map<string, { text: string; before: string }>();

/** The description of a logged meal. A text that the server has refused is there when it is opened again. */
export function MealItemEditDescription({ route: { params } }: ScreenProps<'MealItemEditDescription'>) {
  const { id: mealGuid, date } = params;
  const dispatch = useDispatch();
  const meal = useAppSelector(getMealByGuid(mealGuid));
  const id = useAppSelector((state) => getDayOfMeal(mealGuid)(state)?.id);
  if (!meal || id === undefined) return null;

  const { description: before = '' } = meal;
  const last = written.get(mealGuid);
  const save = (description: string) => {
    written.set(mealGuid, { text: description, before });
    dispatch(editDescription({ id, mealGuid, description, date }));
  };
  const refused = last?.before === before && last.text;
  return <MealDescription description={refused || before} handleSave={save} />;
}
