import { useMemo } from 'react';
import { getUiOptimisedFilters } from '@/common/nutrition/mealPlanOptionLists';
import { strings } from '@/core/strings/strings';
import { PlanOptionRow } from '@/feature/nutrition/mealPlanner/components/create/PlanOptionRow';
import { doMealsPerDayFitByCalories } from '@/feature/nutrition/mealPlanner/mealsPerDay';
import { changeCalories } from '@/feature/nutrition/mealPlanner/planForm';
import type { PlanGoalValues } from '@/feature/nutrition/mealPlanner/types/plan';

type Props = { values: PlanGoalValues; onChange: (changes: Partial<PlanGoalValues>) => void };

const { fields } = strings.mealPlannerStrings.createMealPlan.form;

/** The settings that a plan has in common with the nutrition goal: calories, macros and meals per day. */
export const PlanGoalRows = ({ values, onChange }: Props) => {
  const options = useMemo(getUiOptimisedFilters, []);
  const { caloriesPerDay, mealsPerDay, macroSplit } = values;
  return (
    <>
      <PlanOptionRow
        onChange={(calories) => onChange(changeCalories(mealsPerDay, calories))}
        options={options.caloriesPerDay}
        title={fields.caloriesPerDay}
        value={caloriesPerDay}
      />
      <PlanOptionRow
        isDisabled={(count) => caloriesPerDay !== null && !doMealsPerDayFitByCalories(count, caloriesPerDay)}
        onChange={(count) => onChange({ mealsPerDay: count })}
        options={options.mealsPerDay}
        title={fields.mealsPerDay}
        value={mealsPerDay}
      />
      <PlanOptionRow
        onChange={(split) => onChange({ macroSplit: split })}
        options={options.macroSplit}
        title={fields.macroSplit}
        value={macroSplit}
      />
    </>
  );
};
