import type { SelectedMeal } from '@/common/nutrition/types';
import { pickIds } from '@/core/persistence/pickIds';

type Id = SelectedMeal['id'];

/** Selects a meal with one serving, or deselects it. */
export const toggleMeal = (selected: readonly SelectedMeal[], id: Id): SelectedMeal[] =>
  selected.some((meal) => meal.id === id)
    ? selected.filter((meal) => meal.id !== id)
    : [...selected, { id, multiplier: 1 }];

export const changeMultiplier = (selected: readonly SelectedMeal[], id: Id, multiplier: number) =>
  selected.map((meal) => (meal.id === id ? { ...meal, multiplier } : meal));

/** Returns the records of the selected meals, which stay in the store when a list is replaced. */
export const keepSelected = <Meal>(
  meals: Record<number, Meal>,
  selected: readonly SelectedMeal[],
): Record<number, Meal> =>
  pickIds(
    meals,
    selected.map(({ id }) => id),
  );
