/*
 * Renders one meal of a day: photo, time and menu button on top, foods and description in a
 * foldable part below. The meal is read from the store by its guid, so a change there shows up
 * without new props. Opening the photo, deleting or opening a food and editing the description are
 * dispatched here, whereas the camera and adding foods go through the parent's handlers. Whether
 * the meal is open is local state.
 */
import { useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getFormatTimeOnly } from '@/common/dates/dateHelpers';
import { sumCaloriesOfMealFoods } from '@/common/nutrition/foods';
import { formatNumber } from '@/common/nutrition/formatNumber';
import { mealNames } from '@/common/nutrition/mealTimeframes';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { getMealByGuid } from '@/feature/nutrition/dailyNutrition/selectors';
import { deleteFoodItem, openMealDescription, openMealFoodDetails } from '@/feature/nutrition/mealTracker/actions/meal';
import { openMealsListItemPhoto } from '@/feature/nutrition/mealTracker/actions/mealList';
import { AddFoodButton } from '@/feature/nutrition/mealTracker/components/meal/AddFoodButton';
import { MealImageProgress } from '@/feature/nutrition/mealTracker/components/meal/MealImageProgress';
import { MealItemCollapserBar } from '@/feature/nutrition/mealTracker/components/meal/MealItemCollapserBar';
import { MealItemDataRow } from '@/feature/nutrition/mealTracker/components/meal/MealItemDataRow';
import { MealItemDescription } from '@/feature/nutrition/mealTracker/components/meal/MealItemDescription';
import { MealItemDetails } from '@/feature/nutrition/mealTracker/components/meal/MealItemDetails';
import { MealItemImageWrapper } from '@/feature/nutrition/mealTracker/components/meal/MealItemImageWrapper';
import { MealItemMoreButton } from '@/feature/nutrition/mealTracker/components/meal/MealItemMoreButton';
import { MealItemTitle } from '@/feature/nutrition/mealTracker/components/meal/MealItemTitle';
import { MealItemTotalCal } from '@/feature/nutrition/mealTracker/components/meal/MealItemTotalCal';
import { MealsListPhoto } from '@/feature/nutrition/mealTracker/components/meal/MealsListPhoto';
import type { MealHandlers } from '@/feature/nutrition/mealTracker/components/meal/mealHandlers';
import { useMealMenu } from '@/feature/nutrition/mealTracker/components/meal/useMealMenu';
import { mealTrackerImages } from '@/feature/nutrition/mealTracker/mealTrackerImages';
import { getMealPhotoProgress, getTempImage } from '@/feature/nutrition/mealTracker/selectors/meals';
import { canManageFood, isQmPhotoTracking } from '@/feature/nutrition/mealTracker/selectors/settings';
import { Touchable } from '@/ui/buttons/Touchable';

type Props = MealHandlers & {
  /** The guid of the meal. */
  id: string;
  /**
   * Needed by the actions on foods; until it is known, the meal isn't shown.
   */
  nutritionId?: number;
  photoId?: number;
  date: string;
  /**
   * If false, the foods can be neither opened nor deleted, and the controls that depend on
   * `canManage` are hidden.
   */
  trackedWithQM: boolean;
  isTrainer: boolean;
  /**
   * Whether to show the calories of this meal. Needed if the section has several meals, because the section's header shows only
   * their sum.
   */
  showCalories: boolean;
};

const texts = strings.mealTrackerStrings;

/** A meal of a day, with its actions. */
export const MealsListItem = ({
  id: mealGuid,
  nutritionId,
  photoId,
  date,
  trackedWithQM,
  isTrainer,
  showCalories,
  ...handlers
}: Props) => {
  const dispatch = useDispatch();
  // Meals start open. The choice isn't stored, so a meal that is mounted again is open again.
  const [isOpen, setOpen] = useState(true);
  const meal = useAppSelector(getMealByGuid(mealGuid));
  const isPhotoTracking = useAppSelector(isQmPhotoTracking);
  // Governs the menu button, the link to add foods, the link to edit the description and taking a
  // first photo. For example, a client with `canManageFood` but `trackedWithQM` false gets none of
  // them.
  const canManage = useAppSelector(canManageFood) && trackedWithQM && !isTrainer;
  const progress = useAppSelector(getMealPhotoProgress(mealGuid));
  // A temporary image counts as a photo too, so a meal can show its picture while `hasImage` is
  // still false. Reducing the image to a boolean in the selector avoids a render when only its
  // details change.
  const hasPhoto = useAppSelector((state) => !!getTempImage(state, mealGuid)) || !!meal?.hasImage;
  // As a hook, this has to run before the return below, so it may receive an undefined `meal`. The
  // result may be missing too and is checked before the menu button is shown.
  const openMenu = useMealMenu({ meal, hasPhoto, nutritionId, date, ...handlers });
  // A meal that is no longer in the store disappears here. The id is compared with `undefined` so
  // that 0 would still count as an id.
  if (!meal || nutritionId === undefined) return null;

  const { foods = [], description, mealTime, modifiedAt, name } = meal;
  const { label } = mealNames[name];
  // Without a `mealTime`, the name of the meal type takes the place of the time in the title.
  const time = mealTime ? getFormatTimeOnly(mealTime) : label;
  const titled = `${label}, ${time}`;
  // With a photo, a press opens it, even for users who can't manage the meal. Without one, it
  // leads to the camera, which only `canManage` allows, because the `Touchable` is disabled
  // otherwise.
  const openPhoto = () => (hasPhoto ? dispatch(openMealsListItemPhoto(mealGuid, date)) : handlers.onOpenCamera(meal));

  // The padded area below the foods appears only if it has something to show: an existing
  // description or the controls for editing. With `isPhotoTracking` the link to add foods is gone,
  // but the description stays editable. Passing `undefined` as `onEditDescriptionPress` is what
  // removes the edit link for everyone else. The check of `foodId` in `onFoodPress` also narrows
  // its type for the action, in addition to the list disabling such rows.
  return (
    <View style={styles.item}>
      <View style={styles.head}>
        <Touchable
          accessibilityLabel={hasPhoto ? texts.mealsList.photoOf(titled) : texts.mealMenu.takePhoto}
          disabled={!hasPhoto && !canManage}
          onPress={openPhoto}
        >
          <MealItemImageWrapper>
            <MealImageProgress progress={progress}>
              {hasPhoto ? (
                <MealsListPhoto mealGuid={mealGuid} modifiedAt={modifiedAt} photoId={photoId} />
              ) : (
                <View style={styles.noPhoto}>
                  <Image source={mealTrackerImages.mealThumbnailPlaceholder} />
                </View>
              )}
            </MealImageProgress>
          </MealItemImageWrapper>
        </Touchable>
        <MealItemDataRow>
          <View style={styles.texts}>
            <MealItemTitle oneLiner>{time}</MealItemTitle>
            {showCalories && <MealItemTotalCal totalCal={formatNumber(sumCaloriesOfMealFoods(foods))} />}
          </View>
          {canManage && openMenu && (
            <MealItemMoreButton accessibilityLabel={texts.mealMenu.optionsOf(titled)} onPress={openMenu} />
          )}
        </MealItemDataRow>
      </View>
      <MealItemCollapserBar onCollapserPress={() => setOpen(!isOpen)} opened={isOpen}>
        <MealItemDetails
          disabled={!trackedWithQM}
          foods={foods}
          onDelete={(foodId, index) => dispatch(deleteFoodItem({ id: nutritionId, mealGuid, foodId, index, date }))}
          onFoodPress={(foodId, index) =>
            foodId !== undefined && dispatch(openMealFoodDetails(nutritionId, mealGuid, foodId, date, index))
          }
        />
        {(canManage || !!description) && (
          <View style={styles.rest}>
            {canManage && !isPhotoTracking && <AddFoodButton handleAddFood={() => handlers.onAddFood(meal)} />}
            <MealItemDescription
              description={description}
              onEditDescriptionPress={canManage ? () => dispatch(openMealDescription(mealGuid, date)) : undefined}
            />
          </View>
        )}
      </MealItemCollapserBar>
    </View>
  );
};

const { lightGray3 } = colorTable.colors;

/**
 * `noPhoto` fills the frame so that the placeholder, which has no size of its own here, sits in
 * the centre. In `head`, `paddingBottom` overrides the general padding of 16 to bring the fold
 * content closer.
 */
const styles = StyleSheet.create({
  item: { borderTopWidth: 1, borderTopColor: lightGray3 },
  head: { flexDirection: 'row', padding: 16, paddingBottom: 4 },
  noPhoto: { alignItems: 'center', justifyContent: 'center', width: '100%', height: '100%' },
  texts: { flexShrink: 1, gap: 4 },
  rest: { paddingLeft: 16 },
});
