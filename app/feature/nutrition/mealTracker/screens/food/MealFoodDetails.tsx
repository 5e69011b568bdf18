import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import {
  addFavoriteFood,
  deleteFavoriteFood,
  fetchFavoriteFoodState,
  openCustomFood,
} from '@/feature/nutrition/mealTracker/actions/food';
import { MealFoodDetails as Details } from '@/feature/nutrition/mealTracker/components/food/MealFoodDetails';
import { mealTrackerImages } from '@/feature/nutrition/mealTracker/mealTrackerImages';
import { getFoodDetailsEntry, getIsFavoriteFood } from '@/feature/nutrition/mealTracker/selectors/food';
import { canManageFood } from '@/feature/nutrition/mealTracker/selectors/settings';
import { FoodScreenType } from '@/feature/nutrition/mealTracker/types';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NavbarItem } from '@/ui/navbar/NavbarItem';
import { NavbarText } from '@/ui/navbar/NavbarText';

const { addToFavorites, removeFromFavorites } = strings.mealTrackerStrings.mealFoodDetails;
const { favoriteMealsTab, favoriteMealsTabActive } = mealTrackerImages;

/** The details of a food in the picker or in a new meal. A selected serving is applied immediately. */
export function MealFoodDetails({ route: { params } }: ScreenProps<'MealFoodDetails'>) {
  const { foodId, screenType } = params;
  const dispatch = useDispatch();
  const isFavorite = useAppSelector((state) => getIsFavoriteFood(state, foodId));
  const canManage = useAppSelector(canManageFood);
  const isCustom = useAppSelector((state) => !!getFoodDetailsEntry(state, foodId)?.data?.isCustom);
  useEffect(() => {
    dispatch(fetchFavoriteFoodState(foodId));
  }, [dispatch, foodId]);
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerLeft: <BackButton />,
          headerRight: canManage && (
            <>
              <NavbarItem
                accessibilityLabel={isFavorite ? removeFromFavorites : addToFavorites}
                icon={isFavorite ? favoriteMealsTabActive : favoriteMealsTab}
                onPress={() => dispatch(isFavorite ? deleteFavoriteFood(foodId) : addFavoriteFood(foodId))}
                style={styles.heart}
              />
              {isCustom && screenType === FoodScreenType.foodPicker && (
                <NavbarText onPress={() => dispatch(openCustomFood('edit', foodId))} text={strings.navbar.edit} />
              )}
            </>
          ),
        })}
      />
      <Details foodId={foodId} screenType={screenType} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  heart: { width: 24, height: 24, marginHorizontal: 8 },
});
