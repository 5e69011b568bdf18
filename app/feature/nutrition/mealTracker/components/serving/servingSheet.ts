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
 * Opens and closes the dialog that selects a number of servings. The dialog is mounted only once in the app.
 * `servingSheetChannel` connects it to these two functions.
 */
export const [servingSheetChannel, openServingFractionsPickerSheet, closeServingFractionsPickerSheet] =
  createSheet<ServingSheetData>();
