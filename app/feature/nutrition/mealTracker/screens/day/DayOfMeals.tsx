import { type ReactNode, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useIsFocused } from '@/common/navigation/navigationService';
import { calculateMacroSplit } from '@/common/nutrition/foods';
import { type DailyNutrition, NutritionSourceType } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openMealsListItemPhoto } from '@/feature/nutrition/mealTracker/actions/mealList';
import { MealPhotos } from '@/feature/nutrition/mealTracker/components/meal/MealPhotos';
import { MealSection } from '@/feature/nutrition/mealTracker/components/meal/MealSection';
import type { MealHandlers } from '@/feature/nutrition/mealTracker/components/meal/mealHandlers';
import { NutrientsProgressBar } from '@/feature/nutrition/mealTracker/components/meal/NutrientsProgressBar';
import { NutrientsDetails } from '@/feature/nutrition/mealTracker/components/nutrients/NutrientsDetails';
import { MealTrackerFeedbackBanner } from '@/feature/nutrition/mealTracker/components/partner/MealTrackerFeedbackBanner';
import { buildMealSections, withOwnTotals } from '@/feature/nutrition/mealTracker/screens/day/mealSections';
import { PartnerDay } from '@/feature/nutrition/mealTracker/screens/day/PartnerDay';
import { getFailedMealImages } from '@/feature/nutrition/mealTracker/selectors/meals';
import { isQmPhotoTracking } from '@/feature/nutrition/mealTracker/selectors/settings';
import { Touchable } from '@/ui/buttons/Touchable';
import { showGuide } from '@/ui/guide/showGuide';
import { GUIDE_EDIT_DAIRY_MEAL, GUIDE_EDIT_MEAL_DELETE_FOOD } from '@/ui/guide/types/names';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = MealHandlers & {
  day: DailyNutrition;
  date: string;
  trackedWithQM: boolean;
  /** Shown below the meals. */
  children?: ReactNode;
};

/** The meals of a day, with the sums of their nutrients. */
export const DayOfMeals = ({ day, date, trackedWithQM, children, ...handlers }: Props) => {
  const dispatch = useDispatch();
  const isTrainer = useAppSelector(User.isTrainer);
  const isPhotoTracking = useAppSelector(isQmPhotoTracking);
  const { meals = [], mealPhoto, id } = day;
  const shown = trackedWithQM ? withOwnTotals(day) : day;
  const { calories = 0, proteinGrams = 0, carbsGrams = 0, fatGrams = 0 } = shown;
  const hasNutrients = isTrainer || !isPhotoTracking;
  const hasFailedPhotos = useAppSelector((state) => Object.keys(getFailedMealImages(state)).length > 0);
  const firstPhoto = meals.find(({ hasImage }) => hasImage);
  const canChangeFoods = !isTrainer && trackedWithQM && meals.some(({ foods }) => foods?.length);
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!canChangeFoods || !isFocused) return;
    showGuide({ name: GUIDE_EDIT_MEAL_DELETE_FOOD });
    showGuide({ name: GUIDE_EDIT_DAIRY_MEAL });
  }, [canChangeFoods, isFocused]);
  return (
    <>
      <View style={styles.summary}>
        {!trackedWithQM && day.source && (
          <AnimatedLabel style={styles.source}>
            {`${strings.meals.appSynced} ${strings.nutrition.name[day.source] ?? day.source}`}
          </AnimatedLabel>
        )}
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
        {(firstPhoto || hasFailedPhotos) && (
          <Touchable
            accessibilityLabel={strings.mealTrackerStrings.mealsList.photosOfDay}
            disabled={!firstPhoto}
            onPress={() => firstPhoto && dispatch(openMealsListItemPhoto(firstPhoto.mealGuid, date))}
          >
            <MealPhotos date={date} id={id} />
          </Touchable>
        )}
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
      {day.source === NutritionSourceType.mFP && <PartnerDay date={date} userID={day.userID} />}
      {children}
      {hasNutrients && (
        <View style={styles.nutrients}>
          <NutrientsDetails dailyNutrition={shown} />
        </View>
      )}
      <MealTrackerFeedbackBanner trackedWithQM={trackedWithQM} />
    </>
  );
};

const { gray3, white } = colorTable.colors;

const styles = StyleSheet.create({
  summary: { gap: 16, padding: 16 },
  source: { fontSize: 13, color: gray3 },
  nutrients: { marginTop: 8, padding: 16, backgroundColor: white },
});
