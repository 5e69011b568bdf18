import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { formatDate } from '@/common/dates/dayTitles';
import type { ScreenProps } from '@/common/navigation/types';
import { colorTable } from '@/common/theme/colorTable';
import { useResetFlow } from '@/core/performanceMetrics/hooks';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { ItemCommentsButton } from '@/feature/community/comments/components/ItemCommentsButton';
import { getDayOfMeal } from '@/feature/nutrition/dailyNutrition/selectors';
import { MealsPhotosCarousel } from '@/feature/nutrition/mealTracker/components/meal/MealsPhotosCarousel';
import { useDayActions } from '@/feature/nutrition/mealTracker/screens/day/useDayActions';
import { BlackHeader } from '@/feature/progress/photos/components/gallery/BlackHeader';
import { DATE_PICKER_MODE } from '@/feature/schedule/calendar/types';
import { Hideable } from '@/platform/hideable/Hideable';
import { CalendarPicker } from '@/ui/calendar/CalendarPicker';
import { MoreButton } from '@/ui/navbar/MoreButton';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const { dayOptions, nothingLogged } = strings.mealTrackerStrings.mealsList;

/** The photos of a day's meals on the full screen, starting with the photo of one meal. */
export function MealsPhotos({ route: { params } }: ScreenProps<'MealsPhotos'>) {
  const { date, mealGuid } = params;
  const day = useAppSelector(getDayOfMeal(mealGuid));
  const { meals = [], mealPhoto, id, userID, numberOfComments } = day ?? {};
  const [shown, setShown] = useState(mealGuid);
  const index = Math.max(
    meals.findIndex((meal) => meal.mealGuid === shown),
    0,
  );
  const { resetFlow } = useResetFlow();
  const { requestOptionsSheet, picker } = useDayActions(date, day, resetFlow);
  return (
    <View style={styles.screen}>
      <Hideable isHidden={picker.visible} style={styles.photos}>
        <BlackHeader
          right={
            id !== undefined && (
              <>
                <ItemCommentsButton
                  attachTo={id}
                  attachToUser={userID}
                  loaded={numberOfComments}
                  type="dailyNutrition"
                />
                <MoreButton accessibilityLabel={dayOptions} onPress={requestOptionsSheet} />
              </>
            )
          }
          title={formatDate(date)}
        />
        {meals.length > 0 ? (
          <MealsPhotosCarousel
            index={index}
            meals={meals}
            onIndexChange={(next) => setShown(meals[next].mealGuid)}
            photoId={mealPhoto?.id}
          />
        ) : (
          <NullScreen text="" title={nothingLogged.title} type={NullScreen.Type.NoPastMeals} useDarkMode />
        )}
      </Hideable>
      <CalendarPicker {...picker} mode={DATE_PICKER_MODE.select} subtitle={false} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.black },
  photos: { flex: 1 },
});
