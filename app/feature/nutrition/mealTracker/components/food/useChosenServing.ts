import { useDispatch } from 'react-redux';
import { formatNumber } from '@/common/nutrition/formatNumber';
import { calculateSampleServingPerAmount, getDefaultServingFromSelected } from '@/common/nutrition/servings';
import { readNumber, servingAmountRegexp } from '@/common/nutrition/typedNumbers';
import type { SampleServing } from '@/common/nutrition/types';
import { useAppSelector } from '@/core/store/select';
import { setFoodAmount, setFoodServing } from '@/feature/nutrition/mealTracker/chooseServing';
import {
  getSelectedServing,
  getSelectedServingAmount,
} from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import type { FoodScreenType } from '@/feature/nutrition/mealTracker/types';

/** What the controls of a food's serving are given. */
export type ServingProps = {
  foodId: number;
  /** Holds until another one is chosen. */
  initialServing: SampleServing;
  /** The units that the food comes in. */
  servings: readonly SampleServing[];
  screenType?: FoodScreenType;
  large?: boolean;
  disabled?: boolean;
};

/** The chosen serving of a food with its amount as it is typed, and how to change either. */
export const useChosenServing = ({ foodId, initialServing, servings, screenType }: ServingProps) => {
  const dispatch = useDispatch();
  const serving = useAppSelector(getSelectedServing(foodId, screenType)) ?? initialServing;
  const typed = useAppSelector(getSelectedServingAmount(foodId, screenType));
  // A scaled amount can have more decimals than anybody could type, and then couldn't be changed in its field.
  const amount =
    typed !== undefined && servingAmountRegexp.test(typed) ? typed : String(formatNumber(serving.amount, 2));

  const choose = (unit: SampleServing, newAmount: number) =>
    dispatch(setFoodServing(foodId, calculateSampleServingPerAmount(unit, newAmount), screenType));
  return {
    serving,
    amount,
    /** Of a unit, with an amount that has to be another one there. */
    chooseUnit(unit: SampleServing, limit: (amount: number) => number) {
      const wanted = readNumber(amount) ?? serving.amount;
      const possible = limit(wanted);
      if (possible !== wanted) dispatch(setFoodAmount(foodId, String(possible), screenType));
      choose(unit, possible);
    },
    setAmount(text: string) {
      dispatch(setFoodAmount(foodId, text, screenType));
      const number = readNumber(text);
      // Nobody eats nothing of a food: until there is another amount, the last one holds.
      if (number) choose(getDefaultServingFromSelected(servings, serving), number);
    },
    /** Once nobody types any more, the field shows the amount that holds. */
    endTyping() {
      if (typed !== undefined && !readNumber(typed)) {
        dispatch(setFoodAmount(foodId, String(formatNumber(serving.amount, 2)), screenType));
      }
    },
  };
};
