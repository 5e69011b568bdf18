/*
 * Passes one day's nutrition to the chart and the tables: the chart gets the percentages directly,
 * and both tables share one converted data object.
 */
import { StyleSheet, View } from 'react-native';
import { convertDataForRendering } from '@/common/nutrition/nutrientTables';
import type { DailyNutrition } from '@/common/nutrition/types';
import { CaloriesAndMacrosTable } from '@/feature/nutrition/mealTracker/components/nutrients/CaloriesAndMacrosTable';
import { Chart } from '@/feature/nutrition/mealTracker/components/nutrients/Chart';
import { OtherNutrientsTable } from '@/feature/nutrition/mealTracker/components/nutrients/OtherNutrientsTable';

/** The nutrients of a day compared with the goal. */
export const NutrientsDetails = ({ dailyNutrition }: { dailyNutrition: DailyNutrition }) => {
  // These are fractions despite their names, and the chart needs percent: 0.3 becomes 30. A
  // missing value counts as 0 and so gets no slice.
  const { proteinPercent = 0, fatPercent = 0, carbsPercent = 0 } = dailyNutrition;
  const data = convertDataForRendering(dailyNutrition);
  // The second table is left out when it has no rows, as its title row would otherwise stand
  // alone.
  return (
    <View style={styles.details}>
      <Chart carbsPercent={carbsPercent * 100} fatPercent={fatPercent * 100} proteinPercent={proteinPercent * 100} />
      <CaloriesAndMacrosTable data={data} dailyNutrition={dailyNutrition} />
      {data.otherNutrientsEaten.length > 0 && <OtherNutrientsTable data={data} />}
    </View>
  );
};

const styles = StyleSheet.create({ details: { gap: 16 } });
