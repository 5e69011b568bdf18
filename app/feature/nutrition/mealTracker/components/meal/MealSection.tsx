/*
 * Renders one card per meal type: a header with the calorie sum, a macro bar for some users, and
 * then the meals. The sums arrive ready-made in `mealData` and aren't checked against the meals,
 * so whoever builds it must keep the two in step. The items receive just a guid each and read
 * their meal from the store themselves.
 */
import { StyleSheet, View } from 'react-native';
import { calculateMacroSplit } from '@/common/nutrition/foods';
import { mealNames } from '@/common/nutrition/mealTimeframes';
import type { MealName } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { roundNutritionNum } from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { MealsListItem } from '@/feature/nutrition/mealTracker/components/meal/MealsListItem';
import type { MealHandlers } from '@/feature/nutrition/mealTracker/components/meal/mealHandlers';
import { NutrientsProgressBar } from '@/feature/nutrition/mealTracker/components/meal/NutrientsProgressBar';
import { isQmPhotoTracking } from '@/feature/nutrition/mealTracker/selectors/settings';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The meals of one type on a day, such as all snacks, with their sums. `mealIds` are the guids of the meals. */
export type MealSectionData = {
  mealName: MealName;
  caloriesSummary: number;
  proteinSummary: number;
  carbsSummary: number;
  fatSummary: number;
  /**
   * The guids also serve as React keys, so each may occur only once. Their order is the order on
   * screen.
   */
  mealIds: string[];
};

/**
 * What this component doesn't read itself, such as the handlers, `nutritionId`, `photoId` and
 * `date`, travels in `rest` to each `MealsListItem`.
 */
type Props = MealHandlers & {
  mealData: MealSectionData;
  /**
   * While this is missing, the items render nothing, though the card's header still appears.
   */
  nutritionId?: number;
  /** The id of the day's photos. */
  photoId?: number;
  date: string;
  /** Whether the meals were logged in this app and not in a connected food diary app. */
  trackedWithQM: boolean;
};

/** The meals of one type on a day. */
export const MealSection = ({ mealData, trackedWithQM, ...rest }: Props) => {
  const { mealName, caloriesSummary, proteinSummary, carbsSummary, fatSummary, mealIds } = mealData;
  const isTrainer = useAppSelector(User.isTrainer);
  const isPhotoTracking = useAppSelector(isQmPhotoTracking);
  // Without meals the whole card is left out, header included. This check has to stay below the
  // selectors, because hooks must run on each render.
  if (!mealIds.length) return null;
  const { caloriesShortenText } = strings.mealTrackerStrings.nutrientsProgressBar;
  // The macro bar needs `trackedWithQM`. Given that, a trainer sees it regardless of the photo
  // tracking setting, and other users see it only while `isPhotoTracking` is false. An item shows
  // its own calories only if there are at least two meals: with a single one, the header's sum
  // already says the same.
  return (
    <View style={styles.card}>
      <View style={styles.header}>
        <AnimatedLabel accessibilityRole="header" style={styles.title}>
          {mealNames[mealName].label.toUpperCase()}
        </AnimatedLabel>
        <AnimatedLabel style={styles.title}>
          {`${roundNutritionNum(caloriesSummary)} ${caloriesShortenText}`}
        </AnimatedLabel>
      </View>
      {trackedWithQM && (isTrainer || !isPhotoTracking) && (
        <View style={styles.macros}>
          <NutrientsProgressBar
            carbs={carbsSummary}
            fat={fatSummary}
            protein={proteinSummary}
            showCalories={false}
            showDivider={false}
            {...calculateMacroSplit(proteinSummary, carbsSummary, fatSummary)}
          />
        </View>
      )}
      {mealIds.map((id) => (
        <MealsListItem
          {...rest}
          id={id}
          isTrainer={isTrainer}
          key={id}
          showCalories={mealIds.length > 1}
          trackedWithQM={trackedWithQM}
        />
      ))}
    </View>
  );
};

const { dark, white } = colorTable.colors;

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 16,
    marginBottom: 16,
    borderRadius: 8,
    backgroundColor: white,
    boxShadow: '0 1px 6px #1E28331F',
  },
  header: { flexDirection: 'row', justifyContent: 'space-between', gap: 16, padding: 16 },
  title: { fontSize: 17, fontWeight: '500', color: dark },
  macros: { paddingHorizontal: 16, paddingBottom: 16 },
});
