import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatDate } from '@/common/dates/dayTitles';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import type { ScreenProps } from '@/common/navigation/types';
import { useNoSwipe } from '@/common/navigation/useNoSwipe';
import { colorTable } from '@/common/theme/colorTable';
import { usePerformanceMetricsFlow } from '@/core/performanceMetrics/hooks';
import { PerformanceMetricsView } from '@/core/performanceMetrics/PerformanceMetricsView';
import { PERFORMANCE_METRIC_DESTINATIONS } from '@/core/performanceMetrics/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ItemCommentsButton } from '@/feature/community/comments/components/ItemCommentsButton';
import { MealCameraModal } from '@/feature/nutrition/mealTracker/components/camera/MealCameraModal';
import { MealFoodPicker } from '@/feature/nutrition/mealTracker/components/food/MealFoodPicker';
import { AddButton } from '@/feature/nutrition/mealTracker/components/meal/AddButton';
import { DayOfMeals } from '@/feature/nutrition/mealTracker/screens/day/DayOfMeals';
import { useDayActions } from '@/feature/nutrition/mealTracker/screens/day/useDayActions';
import { useFoodPicker } from '@/feature/nutrition/mealTracker/screens/day/useFoodPicker';
import { useMealCamera } from '@/feature/nutrition/mealTracker/screens/day/useMealCamera';
import { useOpenDay } from '@/feature/nutrition/mealTracker/screens/day/useOpenDay';
import { showsDiaryReauthBanner } from '@/feature/nutrition/mealTracker/selectors/mfpBanners';
import { canManageFood } from '@/feature/nutrition/mealTracker/selectors/settings';
import { useAddMeal } from '@/feature/nutrition/mealTracker/useAddMeal';
import { MFPReauthBanner } from '@/feature/progress/healthSync/components/partners/MFPReauthBanner';
import { DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { Hideable } from '@/platform/hideable/Hideable';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { NoContent } from '@/ui/loading/NoContent';
import { ProgressLayoutOverlay } from '@/ui/loading/ProgressLayoutOverlay';
import { RefreshTintedControl } from '@/ui/loading/RefreshTintedControl';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { NullScreen } from '@/ui/nullScreen/NullScreen';
import { ScrollView } from '@/ui/screen/ScrollView';
import { column } from '@/ui/screen/screenSize';

const { addMeal, dayOptions, nothingLogged } = strings.mealTrackerStrings.mealsList;

/** A client's meals on one day. */
export function MealsListScreen({ route: { params } }: ScreenProps<'MealsScreen'>) {
  const { allowTotalRedesign } = useFeatureFlags();
  const { resetFlow, componentInstanceId } = usePerformanceMetricsFlow(PERFORMANCE_METRIC_DESTINATIONS.mealsScreen);
  const [isChoosing, setChoosing] = useState(false);
  const { date, day, isLoading, failure, load } = useOpenDay(params, isChoosing);
  const actions = useDayActions(date, day, resetFlow);
  const { copy, deleteNutritionMeal, requestOptionsSheet, trackedWithQM, picker } = actions;
  const foodPicker = useFoodPicker(date, day?.id);
  const mealCamera = useMealCamera(day?.id);
  const canManage = useAppSelector(canManageFood);
  const add = useAddMeal();
  const showsReauthBanner = useAppSelector(showsDiaryReauthBanner);

  const isCovered = picker.visible || foodPicker.picker.visible || mealCamera.camera.show;
  if (isCovered !== isChoosing) setChoosing(isCovered);
  // Disables the swipe back while the food picker, the calendar or the camera covers the meals. The swipe would close the whole
  // screen and lose the selection.
  useNoSwipe(isCovered);
  const addButton = <AddButton hide={!canManage} onPress={() => add(date)} text={addMeal} />;
  const drawContent = () => {
    if (!day) return null;
    if (!day.meals?.length) {
      return (
        <>
          {failure ? (
            <NoContent onRetry={load} status={failure} />
          ) : (
            <NullScreen
              text={canManage ? nothingLogged.client : nothingLogged.trainer}
              title={nothingLogged.title}
              type={NullScreen.Type.NoPastMeals}
            />
          )}
          {addButton}
        </>
      );
    }
    return (
      <DayOfMeals
        date={date}
        day={day}
        onAddFood={foodPicker.open}
        onCopyMeal={copy}
        onDeleteMeal={deleteNutritionMeal}
        onOpenCamera={mealCamera.open}
        trackedWithQM={trackedWithQM}
      >
        {addButton}
      </DayOfMeals>
    );
  };
  return (
    <View style={[styles.screen, allowTotalRedesign && styles.redesigned]}>
      <Hideable isHidden={isCovered} style={styles.day}>
        <Header
          {...buildHeaderProps({
            headerTitle: formatDate(date),
            headerLeft: <CloseButton />,
            headerRight: day && (
              <>
                {day.id !== undefined && (
                  <ItemCommentsButton
                    attachTo={day.id}
                    attachToUser={day.userID}
                    loaded={day.numberOfComments}
                    type="dailyNutrition"
                  />
                )}
                <MoreButton accessibilityLabel={dayOptions} onPress={requestOptionsSheet} />
              </>
            ),
          })}
        />
        <View style={styles.day}>
          {!day && failure ? (
            <NoContent onRetry={load} status={failure} />
          ) : (
            <PerformanceMetricsView
              componentInstanceId={componentInstanceId}
              componentName={PERFORMANCE_METRIC_DESTINATIONS.mealsScreen}
              passName={day ? 'interactive' : 'loading'}
            >
              <ScrollView
                contentContainerStyle={styles.content}
                refreshControl={<RefreshTintedControl onRefresh={load} refreshing={false} />}
              >
                {showsReauthBanner && (
                  <View style={styles.banner}>
                    <MFPReauthBanner isDiary />
                  </View>
                )}
                {drawContent()}
              </ScrollView>
            </PerformanceMetricsView>
          )}
          {day ? <ProgressLayoutOverlay refreshing={isLoading} /> : <FullScreenLoader inProgress={isLoading} />}
        </View>
      </Hideable>
      <CalendarPicker {...picker} mode={DATE_PICKER_MODE.select} subtitle={false} />
      <MealFoodPicker {...foodPicker.picker} />
      <MealCameraModal {...mealCamera.camera} />
    </View>
  );
}

const { dashboardBg, settingsBackgroundReimagine } = colorTable.colors;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: dashboardBg },
  redesigned: { backgroundColor: settingsBackgroundReimagine },
  day: { flex: 1 },
  banner: { paddingTop: 8, paddingHorizontal: 16 },
  // Leaves room to scroll the last meal out from under the floating buttons.
  content: { ...column, flexGrow: 1, paddingBottom: 36 },
});
