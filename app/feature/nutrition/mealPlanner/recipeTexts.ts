import { formatNumber } from '@/common/nutrition/formatNumber';
import { formatServingFractionLabel } from '@/common/nutrition/fractions';
import { strings } from '@/core/strings/strings';

const { duration, recipe } = strings.mealPlannerStrings;

/** "45 min", "1 h 30 min" */
export const formatRecipeTime = (minutes: number) => duration(Math.floor(minutes / 60), minutes % 60);

/** "1 ½ servings (375 g) - Recommended, Original recipe" */
export const formatMealServingLabel = (
  servings: number,
  weightPerServing?: number,
  weightUnit?: string,
  recommended?: number,
  original?: number,
) => {
  const weight =
    weightPerServing && weightUnit ? ` (${formatNumber(weightPerServing * servings, 2)} ${weightUnit})` : '';
  const hints = [servings === recommended && recipe.recommended, servings === original && recipe.originalRecipe];
  const hint = hints.filter(Boolean).join(', ');
  return `${formatServingFractionLabel(servings)}${weight}${hint && ` - ${hint}`}`;
};
