import { NavigationContext } from '@react-navigation/native';
import { type ComponentType, useContext, useEffect } from 'react';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack, setParams } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { isBeingSaved } from '@/common/workflow/saving';
import { whenClosed } from '@/common/workflow/whenClosed';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { setShowCalendar } from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { mealTrackerImages as images } from '@/feature/nutrition/mealTracker/mealTrackerImages';
import { CameraTab } from '@/feature/nutrition/mealTracker/screens/addMeal/CameraTab';
import { MealTabItem } from '@/feature/nutrition/mealTracker/screens/addMeal/components/MealTabItem';
import { MealTabsCalendar } from '@/feature/nutrition/mealTracker/screens/addMeal/components/MealTabsCalendar';
import { FavoritesTab } from '@/feature/nutrition/mealTracker/screens/addMeal/FavoritesTab';
import type { MealTabProps } from '@/feature/nutrition/mealTracker/screens/addMeal/mealTabProps';
import { PastMealsTab } from '@/feature/nutrition/mealTracker/screens/addMeal/PastMealsTab';
import { DiscoverTab } from '@/feature/nutrition/mealTracker/screens/discover/components/DiscoverTab';
import { RecipesTab } from '@/feature/nutrition/mealTracker/screens/discover/components/RecipesTab';
import { forgetPicks } from '@/feature/nutrition/mealTracker/selectedMeals';
import {
  getMealTrackingDates,
  getMealTrackingShowCalendar,
} from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { MealTabsType } from '@/feature/nutrition/mealTracker/types';
import { Hideable } from '@/platform/hideable/Hideable';
import type { GuideName } from '@/ui/guide/types/guide';
import { GUIDE_FAVORITES_TAB, GUIDE_NEW_DISCOVER_TAB } from '@/ui/guide/types/names';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { Foot } from '@/ui/screen/Foot';

type Tab = {
  Content: ComponentType<MealTabProps>;
  label: string;
  icon: ImageSourcePropType;
  activeIcon: ImageSourcePropType;
  testID?: string;
  guide?: GuideName;
};

const labels = strings.mealTrackerStrings.mealTabs;

const tabs: Record<MealTabsType, Tab> = {
  camera: {
    Content: CameraTab,
    label: labels.cameraTabLabel,
    icon: images.cameraTab,
    activeIcon: images.cameraTab,
  },
  pastMeals: {
    Content: PastMealsTab,
    label: labels.pastMealsTabLabel,
    icon: images.pastMealsTab,
    activeIcon: images.pastMealsTabActive,
  },
  favorites: {
    Content: FavoritesTab,
    label: labels.favoritesHeaderTitle,
    icon: images.favoriteMealsTab,
    activeIcon: images.favoriteMealsTabActive,
    testID: TEST_ID.MEAL_TABS.FAVORITES_TAB,
    guide: GUIDE_FAVORITES_TAB,
  },
  discover: {
    Content: DiscoverTab,
    label: labels.discoverTabLabel,
    icon: images.discoverTab,
    activeIcon: images.discoverTabActive,
    testID: TEST_ID.MEAL_TABS.DISCOVER_TAB,
    guide: GUIDE_NEW_DISCOVER_TAB,
  },
  recipes: {
    Content: RecipesTab,
    label: labels.recipesHeaderTitle,
    icon: images.recipesMealsTab,
    activeIcon: images.recipesMealsTabActive,
    testID: TEST_ID.MEAL_TABS.RECIPES_TAB,
  },
};

/**
 * The screen to add a meal. Each tab is another way to do that, such as a photo or a favourite. Closing the screen clears the
 * selected meals.
 */
export function MealTrackerTabs({ route: { params } }: ScreenProps<'MealTabs'>) {
  const dispatch = useDispatch();
  const navigation = useContext(NavigationContext);
  const { viewedDate, tab: shown = MealTabsType.camera } = params;
  const show = (tab: MealTabsType) => dispatch(setParams(RouteNames.MealTabs, { ...params, tab }));
  const dates = useAppSelector(getMealTrackingDates);
  const userID = useAppSelector(User.id);
  const { Content } = tabs[shown];

  useEffect(
    () =>
      whenClosed(() => {
        dispatch(setShowCalendar(false));
        // Deselects all meals, except for those that are being logged. If the server refuses them, the user can try again.
        for (const forget of forgetPicks(userID, isBeingSaved)) dispatch(forget);
      }, navigation),
    [dispatch, navigation, userID],
  );
  return (
    <View style={styles.screen}>
      <HideTalkingHead />
      <Hideable isHidden={useAppSelector(getMealTrackingShowCalendar)} style={styles.content}>
        <View style={styles.content}>
          <Content
            dates={dates}
            onClose={() => dispatch(navigateBack())}
            onOpenCameraTab={() => show(MealTabsType.camera)}
            viewedDate={viewedDate}
          />
        </View>
        <Foot accessibilityRole="tablist">
          <View style={styles.bar}>
            {Object.values(MealTabsType).map((type) => {
              const { Content: _, ...item } = tabs[type];
              return <MealTabItem {...item} key={type} isSelected={type === shown} onPress={() => show(type)} />;
            })}
          </View>
        </Foot>
      </Hideable>
      <MealTabsCalendar />
    </View>
  );
}

const { black, gray3 } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: black },
  content: { flex: 1, overflow: 'hidden' },
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-evenly',
    height: 54,
    borderTopWidth: 1,
    borderColor: gray3,
  },
});
