import { useMemo } from 'react';
import { DEFAULT_FRACTION_AMOUNT, isDecimalServing, MAX_FRACTION_VAL } from '@/common/nutrition/fractions';
import { getServingPickerListData } from '@/common/nutrition/servings';
import { ServingNameSelector } from '@/feature/nutrition/mealTracker/components/food/ServingNameSelector';
import { type ServingProps, useChosenServing } from '@/feature/nutrition/mealTracker/components/food/useChosenServing';

/** Selects the unit of a food. Keeps the amount, unless it is too high for the new unit. */
export const ServingSelector = (props: ServingProps) => {
  const { servings, large, disabled } = props;
  const { serving, chooseUnit } = useChosenServing(props);
  const data = useMemo(() => getServingPickerListData(servings), [servings]);
  const select = (place: number) => {
    const unit = servings[place];
    if (!unit) return;
    const isTooMuch = (amount: number) =>
      unit.name !== serving.name && !isDecimalServing(unit.name) && amount > MAX_FRACTION_VAL;
    chooseUnit(unit, (amount) => (isTooMuch(amount) ? DEFAULT_FRACTION_AMOUNT : amount));
  };
  return (
    <ServingNameSelector
      data={data}
      disabled={disabled || !servings.length}
      large={large}
      onServingSelect={select}
      selectedServing={serving.name}
    />
  );
};
