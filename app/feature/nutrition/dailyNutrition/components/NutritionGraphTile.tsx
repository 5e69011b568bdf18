import { calculateYAxisInterval, calculateYAxisMinMax } from '@/common/graphs/axes';
import { DEFAULT_DEVIATION } from '@/common/graphs/nutritionGraph';
import type { GraphPoint } from '@/common/graphs/types';
import { countDays } from '@/common/graphs/windows';
import { getLowerValueDeviation, getUpperValueDeviation } from '@/common/nutrition/goalProgress';
import { buildWeekLabels } from '@/feature/nutrition/dailyNutrition/components/weekLabels';
import { LineChart } from '@/ui/charts/line/LineChart';

export type NutritionGraphProps = {
  title: string;
  /** One value for each day. `undefined` for a day without data. */
  dataValues?: readonly (GraphPoint | undefined)[];
  /** The stars above the days on which the client reached the goal. */
  goalStarValues?: readonly (GraphPoint | undefined)[];
  /** One colour for each day. */
  colorValues?: readonly string[];
  numberOfWeek: number;
  startDate: string;
  /** The current goal for this nutrient. */
  goalValue?: number | null;
  /** The allowed deviation from the goal, in percent. */
  goalValueDeviation?: number;
};

const isThere = <Value,>(value: Value | undefined): value is Value => value !== undefined;

/** Shows how much of a nutrient was eaten each day, compared with the goal. */
export const NutritionGraphTile = ({
  title,
  dataValues = [],
  goalStarValues = [],
  colorValues = [],
  numberOfWeek,
  startDate,
  goalValue,
  goalValueDeviation = DEFAULT_DEVIATION,
}: NutritionGraphProps) => {
  const points = dataValues.filter(isThere);
  const days = countDays(startDate, numberOfWeek);
  return (
    <LineChart
      accessibilityLabel={title}
      band={
        goalValue
          ? {
              min: getLowerValueDeviation(goalValue, goalValueDeviation),
              max: getUpperValueDeviation(goalValue, goalValueDeviation),
            }
          : undefined
      }
      days={{ min: 0, max: days - 1 }}
      limit={goalValue ? { value: goalValue, label: '' } : undefined}
      pointColors={colorValues.filter((_, index) => dataValues[index])}
      points={points}
      stars={goalStarValues.filter(isThere)}
      values={calculateYAxisMinMax(points, goalValue ?? undefined, goalValueDeviation)}
      xAxisLabels={buildWeekLabels(startDate, days)}
      yAxisInterval={calculateYAxisInterval(points)}
    />
  );
};
