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

/** Props of the components that select a food's serving. */
export type ServingProps = {
  foodId: number;
  /** The serving to show until the user selects another one. */
  initialServing: SampleServing;
  /** The available units. */
  servings: readonly SampleServing[];
  screenType?: FoodScreenType;
  large?: boolean;
  disabled?: boolean;
};

/** Returns the selected serving of a food, its amount as typed, and functions to change them. */
export const useChosenServing = ({ foodId, initialServing, servings, screenType }: ServingProps) => {
  const dispatch = useDispatch();
  const serving = useAppSelector(getSelectedServing(foodId, screenType)) ?? initialServing;
  const typed = useAppSelector(getSelectedServingAmount(foodId, screenType));
  // Shows the typed text while it is a valid number, and otherwise the calculated amount. Rounds that amount, because the input
  // accepts only two decimals.
  const amount =
    typed !== undefined && servingAmountRegexp.test(typed) ? typed : String(formatNumber(serving.amount, 2));

  const choose = (unit: SampleServing, newAmount: number) =>
    dispatch(setFoodServing(foodId, calculateSampleServingPerAmount(unit, newAmount), screenType));
  return {
    serving,
    amount,
    /** Selects a unit. `limit` adjusts an amount that the new unit doesn't allow. */
    chooseUnit(unit: SampleServing, limit: (amount: number) => number) {
      const wanted = readNumber(amount) ?? serving.amount;
      const possible = limit(wanted);
      if (possible !== wanted) dispatch(setFoodAmount(foodId, String(possible), screenType));
      choose(unit, possible);
    },
    setAmount(text: string) {
      dispatch(setFoodAmount(foodId, text, screenType));
      const number = readNumber(text);
      // Keeps the last valid amount if the user types 0.
      if (number) choose(getDefaultServingFromSelected(servings, serving), number);
    },
    /** Replaces an invalid input with the last valid amount. */
    endTyping() {
      if (typed !== undefined && !readNumber(typed)) {
        dispatch(setFoodAmount(foodId, String(formatNumber(serving.amount, 2)), screenType));
      }
    },
  };
};
