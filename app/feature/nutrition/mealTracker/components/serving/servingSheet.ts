import { createSheet } from '@/ui/sheets/createSheet';

export type ServingSheetData = {
  /** The servings to start from. */
  selectedValue?: number;
  onApply: (servings: number) => void;
  /** Told below the picker: how many are recommended, and how many the recipe makes. */
  recommendedServing?: number;
  originalServing?: number;
};

/** The app has one sheet to pick a serving count in. */
export const [servingSheetChannel, openServingFractionsPickerSheet, closeServingFractionsPickerSheet] =
  createSheet<ServingSheetData>();
