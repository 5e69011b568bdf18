import { memo } from 'react';
import { useDispatch } from 'react-redux';
import type { MealName, RecipeOrigin, SelectedMeal } from '@/common/nutrition/types';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { openRecentRecipe } from '@/feature/nutrition/mealTracker/actions/addMealTabs';
import { openDiscoverRecipe } from '@/feature/nutrition/mealTracker/actions/discover';
import { MealPhotoItem } from '@/feature/nutrition/mealTracker/screens/addMeal/components/MealPhotoItem';
import {
  getMealContent,
  getMealImageSource,
  getMealSubtitle,
  getMealTitle,
  getPhotoKey,
  isPastMeal,
  type TileMeal,
} from '@/feature/nutrition/mealTracker/screens/addMeal/components/mealTile';
import { selections } from '@/feature/nutrition/mealTracker/selectedMeals';
import { getTempImage } from '@/feature/nutrition/mealTracker/selectors/meals';

type Props = {
  meal: TileMeal;
  /** Missing if the meal isn't selected. */
  selectedMealById?: SelectedMeal;
  origin: RecipeOrigin;
  mealType: MealName;
  dates: string[];
  viewedDate: string;
};

/** A meal in a list of meals that can be logged. Memoized, because the lists get long. */
export const MealTabPhotoItem = memo(({ meal, selectedMealById, origin, mealType, dates, viewedDate }: Props) => {
  const dispatch = useDispatch();
  const selection = selections[origin];
  const headers = useAppSelector(User.buildAuthHeader);
  const tempImage = useAppSelector((state) => getTempImage(state, getPhotoKey(meal)));
  const multiplier = selectedMealById?.multiplier ?? 1;

  const id = isPastMeal(meal) ? meal.mealGuid : meal.mealTemplateId;
  const toggle = () => selection && dispatch(selection.toggle(id));
  const openMeal = () => {
    if (isPastMeal(meal)) {
      const { mealGuid, fromDate } = meal;
      dispatch(openRecentRecipe({ id: meal.id, mealGuid, fromDate, mealType, dates, viewedDate }));
    } else if (origin === 'tabFavorite' || origin === 'tabDiscover' || origin === 'tabRecipes') {
      const { mealTemplateId: id, multiplier: mealMultiplier } = meal;
      dispatch(openDiscoverRecipe({ id, mealMultiplier, origin, mealType, dates, viewedDate }));
    }
  };
  return (
    <MealPhotoItem
      content={getMealContent(meal)}
      imageSource={tempImage ? { uri: tempImage.uri } : getMealImageSource(meal, headers)}
      isSelected={selectedMealById !== undefined}
      multiplier={multiplier}
      onDeselectMeal={toggle}
      onImagePress={openMeal}
      onMultiplierChange={(count) => selection && dispatch(selection.multiply(id, count))}
      onSelectMeal={toggle}
      subtitle={getMealSubtitle(meal, multiplier)}
      title={getMealTitle(meal)}
    />
  );
});
