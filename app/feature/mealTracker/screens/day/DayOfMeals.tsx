/*
 * Lays out one day of tracked food from top to bottom: a summary with a progress bar and photos, a
 * section per meal, and the detailed nutrients. The `day` arrives through props, and
 * `buildMealSections` turns its meals into the sections. The store adds who is looking, whether
 * tracking goes by photo, and whether uploads have failed. These decide which blocks appear, while
 * the meal sections are drawn in any case.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { calculateMacroSplit } from '@/common/nutrition/foods';
import type { DailyNutrition } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openMealsListItemPhoto } from '@/feature/mealTracker/actions/mealList';
import { MealPhotos } from '@/feature/mealTracker/components/meal/MealPhotos';
import { MealSection } from '@/feature/mealTracker/components/meal/MealSection';
import type { MealHandlers } from '@/feature/mealTracker/components/meal/mealHandlers';
import { NutrientsProgressBar } from '@/feature/mealTracker/components/meal/NutrientsProgressBar';
import { NutrientsDetails } from '@/feature/mealTracker/components/nutrients/NutrientsDetails';
import { buildMealSections, withOwnTotals } from '@/feature/mealTracker/screens/day/mealSections';
import { getFailedMealImages } from '@/feature/mealTracker/selectors/meals';
import { isQmPhotoTracking } from '@/feature/mealTracker/selectors/settings';
import { Touchable } from '@/ui/buttons/Touchable';

/**
 * The handlers aren't used here. They are gathered by the rest pattern and spread into every
 * `MealSection`, so a new handler needs no change in this component.
 */
type Props = MealHandlers & { day: DailyNutrition; date: string; trackedWithQM: boolean };

/** What was eaten on a day: all of it, meal by meal, and nutrient by nutrient. */
export const DayOfMeals = ({ day, date, trackedWithQM, ...handlers }: Props) => {
  const dispatch = useDispatch();
  const isTrainer = useAppSelector(User.isTrainer);
  const isPhotoTracking = useAppSelector(isQmPhotoTracking);
  const { meals = [], mealPhoto, id } = day;
  // Both the progress bar and the details below read `shown`, so the two agree on the totals. The
  // sections are still built from the meals of `day` itself.
  const shown = trackedWithQM ? withOwnTotals(day) : day;
  const { calories = 0, proteinGrams = 0, carbsGrams = 0, fatGrams = 0 } = shown;
  // A trainer sees the numbers in any case. Another user loses both the bar and the details while
  // photo tracking is on.
  const hasNutrients = isTrainer || !isPhotoTracking;
  const hasFailedPhotos = useAppSelector((state) => Object.keys(getFailedMealImages(state)).length > 0);
  // The press opens this meal's photo, so the order of `meals` decides which one comes first. If
  // no meal has an image, there is nothing to open and the photos aren't pressable.
  const firstPhoto = meals.find(({ hasImage }) => hasImage);
  // Used in one of two places that exclude each other: inside the button when a meal has an image,
  // or bare when there are just failed uploads. With neither, it isn't drawn.
  const photos = <MealPhotos date={date} id={id} />;
  return (
    <>
      <View style={styles.summary}>
        {hasNutrients && (
          <NutrientsProgressBar
            calories={calories}
            carbs={carbsGrams}
            fat={fatGrams}
            protein={proteinGrams}
            showDivider={false}
            {...calculateMacroSplit(proteinGrams, carbsGrams, fatGrams)}
          />
        )}
        {firstPhoto && (
          <Touchable
            accessibilityLabel={strings.mealTrackerStrings.mealsList.photosOfDay}
            onPress={() => dispatch(openMealsListItemPhoto(firstPhoto.mealGuid, date))}
          >
            {photos}
          </Touchable>
        )}
        {!firstPhoto && hasFailedPhotos && photos}
      </View>
      {buildMealSections(meals).map((section) => (
        <MealSection
          {...handlers}
          date={date}
          key={section.mealName}
          mealData={section}
          nutritionId={id}
          photoId={mealPhoto?.id}
          trackedWithQM={trackedWithQM}
        />
      ))}
      {hasNutrients && (
        <View style={styles.nutrients}>
          <NutrientsDetails dailyNutrition={shown} />
        </View>
      )}
    </>
  );
};

const { white } = colorTable.colors;

const styles = StyleSheet.create({
  summary: { gap: 16, padding: 16 },
  nutrients: { marginTop: 8, padding: 16, backgroundColor: white },
});
