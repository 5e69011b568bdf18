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
 * The app has only one dialog for servings. It listens to the channel, and any code can call the functions to open and close
 * it.
 */
export const [servingSheetChannel, openServingFractionsPickerSheet, closeServingFractionsPickerSheet] =
  createSheet<ServingSheetData>();
