import { screen } from '@testing-library/react-native';
import { buildDailyNutritionGoal } from '@/common/nutrition/goalProgress';
import { NutritionGoal } from '@/feature/schedule/thingsToDo/components/NutritionGoal';
import { renderIn } from '@/ui/kit/testing/renderIn';

/** The goal of the day contains the tolerance in percent. */
test.each([
  [120, 0, '30g remaining'],
  [147, 5, '3g remaining'],
  [152, 5, '2g over'],
  [200, 5, '50g over'],
])('%d g of a goal of 150 g with %d percent tolerance shows: %s', (proteinGrams, nutritionDeviation, text) => {
  const day = { date: '2026-12-23', proteinGrams, goal: { nutritionDeviation } };
  const { protein } = buildDailyNutritionGoal({ proteinGrams: 150 }, day);
  renderIn(<NutritionGoal goalData={protein} title="Protein" unit="g" value={proteinGrams} />);
  screen.getByText('Protein 150g');
  screen.getByText(text);
});
