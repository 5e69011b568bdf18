import { useRef } from 'react';
import { View } from 'react-native';
import type { SwipeableMethods } from 'react-native-gesture-handler/ReanimatedSwipeable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { MealSelectedFoodRow } from '@/feature/nutrition/mealTracker/screens/logMeal/components/MealSelectedFoodRow';
import { getMealTrackedFoods } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { SWIPE_DELETE_BUTTON_WIDTH } from '@/feature/nutrition/mealTracker/sizes';
import { SwipeButton } from '@/ui/buttons/action/SwipeButton';
import { buttonIcons } from '@/ui/buttons/images';
import type { GuideName } from '@/ui/guide/types/guide';
import { useGuide } from '@/ui/guide/useGuide';
import { ListDivider } from '@/ui/list/ListDivider';
import { SwipeableRow } from '@/ui/list/SwipeableRow';

type Props = {
  /** The keys of the selected foods, in order. */
  foods: readonly number[];
  onFoodDelete: (foodId: number) => void;
  /** The hint that a swipe deletes a food. */
  deleteFoodGuide: GuideName;
};

/** The foods of a new meal or recipe. */
export const MealSelectedFood = ({ foods, onFoodDelete, deleteFoodGuide }: Props) => {
  const known = useAppSelector(getMealTrackedFoods);
  const firstRow = useRef<SwipeableMethods>(null);
  const list = useGuide(
    foods.length ? deleteFoodGuide : undefined,
    ({ x, y, width }) => ({ x: x + width - SWIPE_DELETE_BUTTON_WIDTH, y: y + 40, width, height: 1 }),
    { onOpen: () => firstRow.current?.openRight(), onClose: () => firstRow.current?.close() },
  );
  return (
    <View ref={list}>
      {foods.map((id, index) => (
        <View key={id}>
          <SwipeableRow
            actions={
              <SwipeButton
                accessibilityLabel={`${strings.moreMenu.delete} ${known[id]?.name ?? ''}`}
                icon={buttonIcons.delete}
                onPress={() => onFoodDelete(id)}
              />
            }
            ref={index === 0 ? firstRow : undefined}
          >
            <MealSelectedFoodRow foodId={id} />
          </SwipeableRow>
          <ListDivider />
        </View>
      ))}
    </View>
  );
};
