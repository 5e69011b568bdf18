import {
  type CustomFoodForm,
  defaultCustomFoodServingDecimal,
  getFormNutritionValues,
} from '@/common/nutrition/customFood';
import { formatNumber } from '@/common/nutrition/formatNumber';
import {
  NUTRIENTS_CALORIES_NO,
  NUTRIENTS_CARBS_NO,
  NUTRIENTS_FAT_NO,
  NUTRIENTS_PROTEIN_NO,
  type NutrientKind,
  nutrientKinds,
} from '@/common/nutrition/nutrients';
import { readNumber } from '@/common/nutrition/typedNumbers';
import type { Food } from '@/common/nutrition/types';

const mainNutrients = [NUTRIENTS_CALORIES_NO, NUTRIENTS_PROTEIN_NO, NUTRIENTS_CARBS_NO, NUTRIENTS_FAT_NO];

/** The initial values of the form. */
export const getInitialValues = (food?: Pick<Food, 'name' | 'serving'>): CustomFoodForm => {
  const { name, amount, nutrients = [] } = food?.serving[0] ?? {};
  const { servingSize, amount: defaultAmount } = defaultCustomFoodServingDecimal;
  return {
    foodName: food?.name ?? '',
    servingSize: name ?? servingSize,
    amount: amount === undefined ? defaultAmount : String(formatNumber(amount, 2)),
    ...getFormNutritionValues(nutrients),
  };
};

type Field = keyof CustomFoodForm;

/** Returns the fields that are missing or invalid. */
export const validate = (values: CustomFoodForm): Partial<Record<Field, true>> => {
  const isNumber = (text: string) => text.trim() !== '' && Number.isFinite(Number(text));
  const valid: [Field, boolean][] = [
    ['foodName', values.foodName.trim() !== ''],
    ['servingSize', values.servingSize.trim() !== ''],
    // Other amounts are calculated from this one, so it can't be 0.
    ['amount', (readNumber(values.amount) ?? 0) > 0],
    ...mainNutrients.map((id): [Field, boolean] => [id, isNumber(values[id])]),
  ];
  return Object.fromEntries(valid.flatMap(([field, isValid]) => (isValid ? [] : [[field, true]])));
};

/** The rows of the nutrients, with the required ones first. Each `title` is a key in the app's texts. */
export const prepareDataForSections = (values: CustomFoodForm) => {
  const toRow = (required: boolean) => (kind: NutrientKind) => ({
    id: kind.id,
    name: kind.id === NUTRIENTS_CALORIES_NO ? kind.name : `${kind.name} (${kind.unit})`,
    value: values[kind.id],
    required,
    inputType: required ? ('number-pad' as const) : ('decimal-pad' as const),
  });
  return [
    {
      title: 'caloriesMacros' as const,
      data: mainNutrients.flatMap((id) => nutrientKinds.filter((kind) => kind.id === id)).map(toRow(true)),
    },
    {
      title: 'microNutrients' as const,
      data: nutrientKinds.filter(({ id }) => !mainNutrients.includes(id)).map(toRow(false)),
    },
  ];
};
