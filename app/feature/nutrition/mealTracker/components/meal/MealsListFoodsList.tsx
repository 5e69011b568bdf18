/*
 * Renders a meal's foods as rows that can be opened by a press and deleted by a swipe. Each
 * callback adds the position to the id, since an id alone may be missing or occur twice. The list
 * removes nothing itself: the parent handles the deletion and passes the new `foods`.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import type { MealFoodEntry } from '@/common/nutrition/types';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { MealsListFoodItem } from '@/feature/nutrition/mealTracker/components/meal/MealsListFoodItem';
import { canManageFood } from '@/feature/nutrition/mealTracker/selectors/settings';
import { SwipeButton } from '@/ui/buttons/action/SwipeButton';
import { buttonIcons } from '@/ui/buttons/images';
import { ListDivider } from '@/ui/list/ListDivider';
import { SwipeableRow } from '@/ui/list/SwipeableRow';

/** `index` is the food's position in the meal, because some foods have no id. */
type OnFood = (foodId: number | undefined, index: number) => void;
export type MealsListFoodsListProps = {
  foods: readonly MealFoodEntry[];
  /**
   * Without this handler the rows have no delete button.
   */
  onDelete?: OnFood;
  onFoodPress?: OnFood;
  /** Whether the foods can neither be deleted nor opened. */
  disabled?: boolean;
};

/** The list of a meal's foods. */
export const MealsListFoodsList = ({ foods, onDelete, onFoodPress, disabled = false }: MealsListFoodsListProps) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // All three conditions are needed for the delete button. The selector comes first on purpose:
  // behind `&&` the hook would be skipped on some renders, which React doesn't allow.
  const canDelete = useAppSelector(canManageFood) && !disabled && !!onDelete;
  // A food without an id can be deleted through its index but not opened. The index in the key
  // also means that rows after a deleted one remount: with ids 5 and 8 the keys are "5-0" and
  // "8-1", and deleting the first turns the second into "8-0". Three foods get two dividers in the
  // classic design and three in the redesign.
  return foods.map((food, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a meal may contain the same food twice, and some foods have no id.
    <View key={`${food.foodId}-${index}`}>
      <SwipeableRow
        actions={
          canDelete && (
            <SwipeButton
              accessibilityLabel={`${strings.moreMenu.delete} ${food.name}`}
              icon={buttonIcons.delete}
              onPress={() => onDelete(food.foodId, index)}
            />
          )
        }
      >
        <MealsListFoodItem
          {...food}
          disabled={disabled || food.foodId === undefined}
          onFoodPress={(foodId) => onFoodPress?.(foodId, index)}
        />
      </SwipeableRow>
      {(allowTotalRedesign || index < foods.length - 1) && (
        <View style={styles.divider}>
          <ListDivider
            color={allowTotalRedesign ? colors.gray[500] : colorTable.colors.lightGray}
            lineHeight={allowTotalRedesign ? 1 : undefined}
          />
        </View>
      )}
    </View>
  ));
};

const styles = StyleSheet.create({ divider: { marginRight: 16 } });
