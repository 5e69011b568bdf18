/*
 * Shows four columns in one row: the calories as a bold title with an icon, then protein, carbs
 * and fat in grams. The amounts are formatted as they come, without any scaling, so they must
 * already stand for the wanted number of servings.
 */
import { formatNumber } from '@/common/nutrition/formatNumber';
import { strings } from '@/core/strings/strings';
import { RecipeInfoColumn, RecipeInfoRow } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeInfoRow';
import type { RecipeMacros } from '@/feature/nutrition/mealPlanner/components/recipe/useCalculateFoodPerServing';
import { mealPlannerImages } from '@/feature/nutrition/mealPlanner/mealPlannerImages';

const texts = strings.clientDashboard;
/**
 * The number is formatted before it goes into the text with the unit, so the three gram columns
 * are written alike.
 */
const grams = (amount: number) => strings.mealPlannerStrings.recipe.grams(formatNumber(amount));

/** The calories and macros of the selected servings. */
export const RecipeInfo = ({ calories, protein, carbs, fat }: RecipeMacros) => (
  <RecipeInfoRow>
    <RecipeInfoColumn
      icon={mealPlannerImages.fire}
      subtext={String(formatNumber(calories))}
      text={texts.calories}
      title
    />
    <RecipeInfoColumn subtext={grams(protein)} text={texts.protein} />
    <RecipeInfoColumn subtext={grams(carbs)} text={texts.carbs} />
    <RecipeInfoColumn subtext={grams(fat)} text={texts.fat} />
  </RecipeInfoRow>
);
