import isEqual from 'fast-deep-equal';
import { combineMealPlanDayMeals } from '@/feature/nutrition/mealPlanner/planDay';
import type { GroceryListDay } from '@/feature/nutrition/mealPlanner/types/grocery';
import type { MealPlanDay, MealPlanDays, MealPlanSlot } from '@/feature/nutrition/mealPlanner/types/plan';

type Days = MealPlanDays['byDays'];
/**
 * The meals that the user has selected for the grocery list. `planned` is the meal plan at that time, to notice later changes
 * of the plan.
 */
export type MealSelection = { planned?: Days; selected?: Days };

/** The selected meals, in the order of the plan. */
export const prepareMealsForServer = (days: readonly number[], selected: Days): GroceryListDay[] =>
  days.flatMap((dayIndex) => {
    const meals = combineMealPlanDayMeals(selected[dayIndex]);
    return meals.length
      ? [{ dayIndex, meals: meals.map(({ mealTemplateId, multiplier }) => ({ mealTemplateId, multiplier })) }]
      : [];
  });

/**
 * Returns the meals that are selected for the grocery list, and functions to change the selection. At first all meals of the
 * plan are selected. If the plan changes, all are selected again.
 */
export const selectMeals = (planned: Days, held: MealSelection, hold: (selection: MealSelection) => void) => {
  const selected = held.selected && isEqual(held.planned, planned) ? held.selected : planned;
  const select = (day: number, meals: MealPlanDay) => hold({ planned, selected: { ...selected, [day]: meals } });
  return {
    selected,
    onDaySwitch: (day: number) => (isOn: boolean) => {
      if (planned[day]) select(day, isOn ? planned[day] : { day });
    },
    onMealSelect: (day: number) => (slot: MealPlanSlot) =>
      select(day, { ...selected[day], day, [slot]: selected[day]?.[slot] ? undefined : planned[day]?.[slot] }),
    isMealSelected: (day: number) => (slot: MealPlanSlot) => !!selected[day]?.[slot],
    isDaySelected: (day: number) => combineMealPlanDayMeals(selected[day]).length > 0,
  };
};
