/*
 * Lays out rows that `convertDataForRendering` has already prepared as texts. Whether the day has
 * a goal decides the columns: four with it, and only the name and the eaten amount without it.
 */
import type { convertDataForRendering } from '@/common/nutrition/nutrientTables';
import type { DailyNutrition } from '@/common/nutrition/types';
import { strings } from '@/core/strings/strings';
import { NutrientsTable } from '@/feature/nutrition/mealTracker/components/nutrients/NutrientsTable';

type Props = {
  dailyNutrition: Pick<DailyNutrition, 'goal'>;
  data: Pick<ReturnType<typeof convertDataForRendering>, 'caloriesAndMacros'>;
};

const { NutrientsTableColumn: Column, NutrientsTableRow: Row, NutrientsTableText: Text } = NutrientsTable;
const { eatenText, goalText, remainingText } = strings.meals;

/** A table with the goal, the eaten amount and the remaining amount of each main nutrient. */
export const CaloriesAndMacrosTable = ({ dailyNutrition: { goal }, data }: Props) => {
  // The name column takes over the width of the missing goal column: 56% instead of 34% + 22%. The
  // eaten column therefore starts at 56% in both layouts.
  const name = { isBig: !!goal, isLarge: !goal };
  // The end marks make a row read as a sum: goal - eaten = remaining. A row without its own goal
  // keeps an empty goal cell, so its eaten amount stays in the right column, and gets no "=".
  return (
    <NutrientsTable>
      <Row isTitle>
        <Column {...name} />
        {goal && (
          <Column>
            <Text isTitle value={goalText} />
          </Column>
        )}
        <Column>
          <Text isTitle value={eatenText} />
        </Column>
        {goal && (
          <Column>
            <Text isTitle value={remainingText} />
          </Column>
        )}
      </Row>
      {data.caloriesAndMacros.map((row) => (
        <Row key={row.name}>
          <Column {...name}>
            <Text value={row.name ?? ''} />
          </Column>
          {goal && <Column>{row.goal && <Text endMark="-" value={row.goal} />}</Column>}
          <Column>
            <Text endMark={row.goal ? '=' : undefined} value={row.eaten} />
          </Column>
          {row.remaining && (
            <Column>
              <Text type={row.type} value={row.remaining} />
            </Column>
          )}
        </Row>
      ))}
    </NutrientsTable>
  );
};
