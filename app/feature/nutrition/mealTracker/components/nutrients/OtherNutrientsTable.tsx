/*
 * Lists names and eaten amounts in two columns, without goals or remaining amounts, in the order
 * of the given data.
 */
import type { convertDataForRendering } from '@/common/nutrition/nutrientTables';
import { strings } from '@/core/strings/strings';
import { NutrientsTable } from '@/feature/nutrition/mealTracker/components/nutrients/NutrientsTable';

/**
 * Asks only for the part of the converted data that it reads.
 */
type Props = { data: Pick<ReturnType<typeof convertDataForRendering>, 'otherNutrientsEaten'> };

/**
 * The wide name column puts the eaten amounts at 56%, in line with those of
 * `CaloriesAndMacrosTable`.
 */
const { NutrientsTableColumn: Column, NutrientsTableRow: Row, NutrientsTableText: Text } = NutrientsTable;

/** The eaten amounts of the nutrients that `CaloriesAndMacrosTable` doesn't show. */
export const OtherNutrientsTable = ({ data }: Props) => (
  <NutrientsTable>
    <Row isTitle>
      <Column isLarge />
      <Column>
        <Text isTitle value={strings.meals.eatenText} />
      </Column>
    </Row>
    {data.otherNutrientsEaten.map(({ name, eaten }) => (
      <Row key={name}>
        <Column isLarge>
          <Text value={name ?? ''} />
        </Column>
        <Column>
          <Text value={eaten} />
        </Column>
      </Row>
    ))}
  </NutrientsTable>
);
