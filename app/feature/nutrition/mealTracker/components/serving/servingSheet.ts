import { createSheet } from '@/ui/sheets/createSheet';

export type ServingSheetData = {
  /** The initial number of servings. */
  selectedValue?: number;
  onApply: (servings: number) => void;
  /** The recommended number of servings, shown as a hint below the picker. */
  recommendedServing?: number;
  /** The number of servings that the recipe makes, also shown as a hint. */
  originalServing?: number;
};

/**
 * Any code can open and close the dialog for servings with these functions. The dialog itself exists only once in the app and
 * gets its data through `servingSheetChannel`.
 */
export const [servingSheetChannel, openServingFractionsPickerSheet, closeServingFractionsPickerSheet] =
  createSheet<ServingSheetData>();
