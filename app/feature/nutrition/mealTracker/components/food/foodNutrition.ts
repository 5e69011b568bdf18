import { formatNumber } from '@/common/nutrition/formatNumber';
import { nutrientKinds, nutrientsInfoIds } from '@/common/nutrition/nutrients';
import { calculateNutrientsPerServingAmount, servingToSampleServing } from '@/common/nutrition/servings';
import type { Food, SampleServing } from '@/common/nutrition/types';

/**
 * The nutrients in the selected serving of a food, or in its default one. Returns no values if the food doesn't have the
 * selected unit.
 */
export const describeFood = (food?: Food, chosen?: SampleServing) => {
  const base = chosen ? food?.serving.find(({ name }) => name === chosen.name) : food?.serving[0];
  if (!base) return { nutrients: [] };
  const amount = chosen?.amount ?? base.amount;
  return {
    info: chosen ?? servingToSampleServing(base),
    nutrients: base.nutrients.flatMap(({ nutrNo, nutrVal }) => {
      const kind = nutrientKinds.find(({ id }) => id === nutrNo);
      if (!kind || !nutrVal || nutrientsInfoIds.includes(nutrNo)) return [];
      const value = formatNumber(calculateNutrientsPerServingAmount(nutrVal, base.amount, amount), 2);
      return { id: nutrNo, name: `${kind.name} (${kind.unit})`, value };
    }),
  };
};
