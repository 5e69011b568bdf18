/*
 * Connects one meal of the logging tabs to the photo tile that draws it. It works out the tile's
 * texts, picture and selection from the meal and the store, and passes the select, deselect and
 * multiplier handlers straight through. Pressing the image opens the meal's recipe, by a different
 * action for past meals than for templates.
 */
import { useDispatch } from 'react-redux';
import type { MealName, RecipeOrigin, SelectedMeal } from '@/common/nutrition/types';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { openRecentRecipe } from '@/feature/mealTracker/actions/addMealTabs';
import { openDiscoverRecipe } from '@/feature/mealTracker/actions/discover';
import { MealPhotoItem } from '@/feature/mealTracker/screens/addMeal/components/MealPhotoItem';
import {
  getMealContent,
  getMealImageSource,
  getMealSubtitle,
  getMealTitle,
  getPhotoKey,
  isPastMeal,
  type TileMeal,
} from '@/feature/mealTracker/screens/addMeal/components/mealTile';
import { getTempImage } from '@/feature/mealTracker/selectors/meals';

type Props = {
  meal: TileMeal;
  /** Left out when the meal isn't picked. */
  selectedMealById?: SelectedMeal;
  origin: RecipeOrigin;
  mealType: MealName;
  dates: string[];
  viewedDate: string;
  /**
   * This and the next two reach MealPhotoItem through the rest props, so their names must match
   * its own.
   */
  onSelectMeal: () => void;
  onDeselectMeal: () => void;
  onMultiplierChange: (multiplier: number) => void;
};

/** A meal in one of the lists of meals that can be logged. */
export const MealTabPhotoItem = ({
  meal,
  selectedMealById,
  origin,
  mealType,
  dates,
  viewedDate,
  ...handlers
}: Props) => {
  const dispatch = useDispatch();
  const headers = useAppSelector(User.buildAuthHeader);
  // A picture held on the device wins over the server's.
  const tempImage = useAppSelector((state) => getTempImage(state, getPhotoKey(meal)));
  // An unpicked meal is shown with the amounts of 1.
  const multiplier = selectedMealById?.multiplier ?? 1;

  const openMeal = () => {
    // A past meal is found by its guid and day, so it is told apart before the origin is looked
    // at.
    if (isPastMeal(meal)) {
      const { id, mealGuid, fromDate } = meal;
      dispatch(openRecentRecipe({ id, mealGuid, fromDate, mealType, dates, viewedDate }));
    } else if (origin === 'tabFavorite' || origin === 'tabDiscover' || origin === 'tabRecipes') {
      // Templates are opened by mealTemplateId. The multiplier sent along is the meal's own, not
      // the one picked in the tile. With another origin, pressing does nothing.
      const { mealTemplateId: id, multiplier: mealMultiplier } = meal;
      dispatch(openDiscoverRecipe({ id, mealMultiplier, origin, mealType, dates, viewedDate }));
    }
  };
  return (
    <MealPhotoItem
      {...handlers}
      content={getMealContent(meal)}
      imageSource={tempImage ? { uri: tempImage.uri } : getMealImageSource(meal, headers)}
      isSelected={selectedMealById !== undefined}
      multiplier={multiplier}
      onImagePress={openMeal}
      subtitle={getMealSubtitle(meal, multiplier)}
      title={getMealTitle(meal)}
    />
  );
};
