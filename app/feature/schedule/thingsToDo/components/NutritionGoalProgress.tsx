import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { buildDailyNutritionGoal } from '@/common/nutrition/goalProgress';
import * as User from '@/common/user/selectors';
import { useStartPerformanceMetric } from '@/core/performanceMetrics/hooks';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { openNutrition, openNutritionScreen } from '@/feature/nutrition/dailyNutrition/actions';
import { getTodoGoal, getTodoNutrition } from '@/feature/progress/progressTiles/selectors';
import { CalendarCard } from '@/feature/schedule/thingsToDo/components/CalendarCard';
import { CALENDAR_CATEGORY_COLORS } from '@/feature/schedule/thingsToDo/components/card/colors';
import { NutritionAndGoalProgress } from '@/feature/schedule/thingsToDo/components/NutritionAndGoalProgress';
import { NutritionGoal } from '@/feature/schedule/thingsToDo/components/NutritionGoal';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

const texts = strings.clientDashboard;
const { primary, secondary } = CALENDAR_CATEGORY_COLORS.nutrition;
/** The size of a ring as a share of the row's width. `LARGEST_RING` limits it on tablets. */
const RING = 0.22;
const LARGEST_RING = 96;

/** Shows the nutrition of a day, compared with the client's goal. */
export const NutritionGoalProgress = ({ title, date }: { title: string; date: string }) => {
  const dispatch = useDispatch();
  const startMetric = useStartPerformanceMetric();
  const { allowTotalRedesign } = useFeatureFlags();
  const userID = useAppSelector(User.id);
  const goal = useAppSelector(getTodoGoal);
  const day = useAppSelector((state) => getTodoNutrition(state).find((one) => one.date === date));
  const [width, setWidth] = useState(0);

  const progress = buildDailyNutritionGoal(goal ?? undefined, day);
  const measures = [
    { title: texts.calories, unit: '', goalData: progress.calories, amount: day?.calories ?? 0 },
    { title: texts.protein, unit: 'g', goalData: progress.protein, amount: day?.proteinGrams ?? 0 },
    { title: texts.carbs, unit: 'g', goalData: progress.carbs, amount: day?.carbsGrams ?? 0 },
    { title: texts.fat, unit: 'g', goalData: progress.fat, amount: day?.fatGrams ?? 0 },
  ];

  const drawRing = ({ title: typeText, unit, goalData, amount }: (typeof measures)[number]) => {
    const percentage = goalData?.goal ? Math.round((amount / goalData.goal) * 100) : 0;
    return (
      <NutritionAndGoalProgress
        goalData={goalData}
        key={typeText}
        label={`${Math.round(amount).toLocaleString('en-US')}${unit}`}
        percentage={percentage}
        showDeviation={percentage > 100}
        size={Math.min(width * RING, LARGEST_RING)}
        typeText={typeText}
        value={goalData?.progress ?? 0}
      />
    );
  };
  return (
    <CalendarCard
      colorPrimary={primary}
      colorSecondary={secondary}
      label={texts.nutrition}
      onPress={() => {
        startMetric({ source: PERFORMANCE_METRIC_SOURCES.dailyNutritionGoalPress });
        dispatch(
          day
            ? openNutrition({ date, id: day.id === undefined ? undefined : String(day.id), userID, openVertical: true })
            : openNutritionScreen({ date, openVertical: true }),
        );
      }}
      testID={getTestID(TEST_ID.NUTRITION_PROGRESS_DASH.OPEN_NUTRITION)}
      title={title}
      tracked={progress.mealsAdded > 0}
    >
      {allowTotalRedesign ? (
        <View onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)} style={styles.rings}>
          {width > 0 && measures.map(drawRing)}
        </View>
      ) : (
        <View style={styles.bars}>
          {measures.map(({ amount, ...rest }) => (
            <NutritionGoal key={rest.title} {...rest} value={amount} />
          ))}
        </View>
      )}
    </CalendarCard>
  );
};

const styles = StyleSheet.create({
  rings: { minHeight: 84, flexDirection: 'row', justifyContent: 'space-around', marginTop: 4 },
  bars: { gap: 10, marginLeft: 36 },
});
