import { strings } from '@/core/strings/strings';

/** The numbers of the four main nutrients in the food database of the U.S. Department of Agriculture. */
export const NUTRIENTS_CALORIES_NO = 208;
export const NUTRIENTS_PROTEIN_NO = 203;
export const NUTRIENTS_FAT_NO = 204;
export const NUTRIENTS_CARBS_NO = 205;

/** The main nutrients, which have rows and fields of their own. All others are listed below them. */
export const nutrientsInfoIds: readonly number[] = [
  NUTRIENTS_CALORIES_NO,
  NUTRIENTS_PROTEIN_NO,
  NUTRIENTS_CARBS_NO,
  NUTRIENTS_FAT_NO,
];

export type NutrientKind = { id: number; name: string; unit: string };

const names = strings.nutrition.nutrients;

/** In the order of a food label. This is an array because an object would sort its numeric keys. */
export const nutrientKinds: readonly NutrientKind[] = [
  { id: NUTRIENTS_CALORIES_NO, name: names.calories, unit: 'kcal' },
  { id: NUTRIENTS_FAT_NO, name: names.fat, unit: 'g' },
  { id: 606, name: names.saturatedFat, unit: 'g' },
  { id: 605, name: names.transFat, unit: 'g' },
  { id: 646, name: names.polyunsaturatedFat, unit: 'g' },
  { id: 645, name: names.monounsaturatedFat, unit: 'g' },
  { id: 601, name: names.cholesterol, unit: 'mg' },
  { id: 307, name: names.sodium, unit: 'mg' },
  { id: NUTRIENTS_CARBS_NO, name: names.carbs, unit: 'g' },
  { id: 291, name: names.fiber, unit: 'g' },
  { id: 269, name: names.sugar, unit: 'g' },
  { id: 539, name: names.addedSugar, unit: 'g' },
  { id: NUTRIENTS_PROTEIN_NO, name: names.protein, unit: 'g' },
  { id: 328, name: names.vitaminD, unit: 'µg' },
  { id: 301, name: names.calcium, unit: 'mg' },
  { id: 303, name: names.iron, unit: 'mg' },
  { id: 306, name: names.potassium, unit: 'mg' },
  { id: 320, name: names.vitaminA, unit: 'µg' },
  { id: 401, name: names.vitaminC, unit: 'mg' },
  { id: 323, name: names.vitaminE, unit: 'mg' },
  { id: 430, name: names.vitaminK, unit: 'µg' },
  { id: 404, name: names.thiamin, unit: 'mg' },
  { id: 405, name: names.riboflavin, unit: 'mg' },
  { id: 406, name: names.niacin, unit: 'mg' },
  { id: 415, name: names.vitaminB6, unit: 'mg' },
  { id: 435, name: names.folate, unit: 'µg' },
  { id: 418, name: names.vitaminB12, unit: 'µg' },
  { id: 410, name: names.pantothenicAcid, unit: 'mg' },
  { id: 421, name: names.choline, unit: 'mg' },
  { id: 305, name: names.phosphorus, unit: 'mg' },
  { id: 304, name: names.magnesium, unit: 'mg' },
  { id: 309, name: names.zinc, unit: 'mg' },
  { id: 317, name: names.selenium, unit: 'µg' },
  { id: 312, name: names.copper, unit: 'mg' },
  { id: 315, name: names.manganese, unit: 'mg' },
  { id: 262, name: names.caffeine, unit: 'mg' },
];
