import { createSheet } from '@/ui/sheets/createSheet';

export type ServingSheetData = {
  /** The initial number of servings. */
  selectedValue?: number;
  onApply: (servings: number) => void;
  /** Hints below the picker: the recommended number of servings, and the number that the recipe makes. */
  recommendedServing?: number;
  originalServing?: number;
};

/** The channel and the functions to open and close the app's only dialog for servings. */
export const [servingSheetChannel, openServingFractionsPickerSheet, closeServingFractionsPickerSheet] =
  createSheet<ServingSheetData>();
