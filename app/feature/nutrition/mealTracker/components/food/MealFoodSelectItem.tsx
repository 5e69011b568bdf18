import { memo } from 'react';
import { useAppSelector } from '@/core/store/select';
import { FoodItemSelectable } from '@/feature/nutrition/mealTracker/components/food/FoodItemSelectable';
import { getFoodListItem } from '@/feature/nutrition/mealTracker/selectors/food';
import type { FoodListItem } from '@/feature/nutrition/mealTracker/types';

type Props = {
  id: number;
  isSelected?: boolean;
  onSelect: (id: number, food: FoodListItem) => void;
  onItemPress: (id: number) => void;
};

/** A food in one of the picker's lists. */
export const MealFoodSelectItem = memo(({ id, isSelected = false, onSelect, onItemPress }: Props) => {
  const food = useAppSelector((state) => getFoodListItem(state, id));
  if (!food) return null;
  return (
    <FoodItemSelectable
      foodId={id}
      foodName={food.name}
      initialServing={food.sampleServing}
      isUsda={food.isUsda}
      onItemPress={() => onItemPress(id)}
      onSelect={() => onSelect(id, food)}
      selected={isSelected}
      servings={food.serving}
    />
  );
});
