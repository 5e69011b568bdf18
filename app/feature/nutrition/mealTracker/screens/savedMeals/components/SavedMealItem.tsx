import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { formatNumber } from '@/common/nutrition/formatNumber';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { MealImagePlaceholder } from '@/feature/nutrition/mealPlanner/components/recipe/MealImagePlaceholder';
import { SavedMealImage } from '@/feature/nutrition/mealPlanner/components/recipe/SavedMealImage';
import { deleteSavedMeal, showFavoriteMealNameModal } from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { MealImageProgress } from '@/feature/nutrition/mealTracker/components/meal/MealImageProgress';
import { MealItemDataRow } from '@/feature/nutrition/mealTracker/components/meal/MealItemDataRow';
import { MealItemImageWrapper } from '@/feature/nutrition/mealTracker/components/meal/MealItemImageWrapper';
import { MealItemMoreButton } from '@/feature/nutrition/mealTracker/components/meal/MealItemMoreButton';
import { MealItemTitle } from '@/feature/nutrition/mealTracker/components/meal/MealItemTitle';
import { MealItemTotalCal } from '@/feature/nutrition/mealTracker/components/meal/MealItemTotalCal';
import { CollapsedDetails } from '@/feature/nutrition/mealTracker/screens/savedMeals/components/CollapsedDetails';
import {
  getSavedMealPhotoUploadProgress,
  savedMeal,
  savedMealsListItem,
} from '@/feature/nutrition/mealTracker/selectors/savedMeals';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

type Props = {
  id: number;
  onAddFood: (id: number) => void;
  onOpenCamera: (id: number) => void;
};

const { mealMenu, savedMeals } = strings.mealTrackerStrings;

/** A favourite meal, with its actions. */
export const SavedMealItem = memo(({ id, onAddFood, onOpenCamera }: Props) => {
  const dispatch = useDispatch();
  const showActionSheet = useActionSheet();
  const meal = useAppSelector((state) => savedMealsListItem(state, id));
  // Prefers the calories of the opened meal, because the list isn't updated after a change of foods.
  const calories = useAppSelector((state) => savedMeal(state, id)?.caloriesSummary) ?? meal?.caloriesSummary;
  const progress = useAppSelector((state) => getSavedMealPhotoUploadProgress(state, id));
  if (!meal) return null;

  const { mealName, media, templateType } = meal;
  const isOwn = templateType === 'user';
  const remove = () => dispatch(deleteSavedMeal(id));
  const openMenu = buildActionSheet(
    [
      {
        option: savedMeals.rename,
        hide: !isOwn,
        action: () => dispatch(showFavoriteMealNameModal({ mealTemplateId: id, name: mealName })),
      },
      { option: media ? mealMenu.retakePhoto : mealMenu.takePhoto, hide: !isOwn, action: () => onOpenCamera(id) },
      {
        option: isOwn ? mealMenu.delete : savedMeals.remove,
        destructive: true,
        // Asks before a meal is deleted, because it exists only as a favourite. A recipe can be added again.
        action: () => (isOwn ? showDeleteAlert(remove) : remove()),
      },
      { option: strings.moreMenu.cancel },
    ],
    showActionSheet,
    mealName,
  );
  return (
    <View style={styles.item}>
      <View style={styles.head}>
        <MealItemImageWrapper>
          <MealImageProgress progress={progress}>
            {media?.id === undefined ? (
              <MealImagePlaceholder filled thumbnail />
            ) : (
              <SavedMealImage id={media.id} modified={media.modified} style={styles.photo} />
            )}
          </MealImageProgress>
        </MealItemImageWrapper>
        <MealItemDataRow>
          <View style={styles.texts}>
            <MealItemTitle>{mealName}</MealItemTitle>
            <MealItemTotalCal totalCal={formatNumber(calories ?? 0)} />
          </View>
          <MealItemMoreButton accessibilityLabel={mealMenu.optionsOf(mealName)} onPress={openMenu} />
        </MealItemDataRow>
      </View>
      <CollapsedDetails mealTemplateId={id} onAddFood={onAddFood} />
    </View>
  );
});

const { lightGray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  item: { borderBottomWidth: 1, borderBottomColor: lightGray3, backgroundColor: white },
  head: { flexDirection: 'row', padding: 16, paddingBottom: 4 },
  photo: { width: '100%', height: '100%' },
  texts: { flexShrink: 1, gap: 4, paddingRight: 12 },
});
