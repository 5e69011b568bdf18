/** What the business's web host can print. */
export const PrintPages = {
  workoutDetails: 'workoutDetails',
  previewMeal: 'previewMeal',
  xolCheckInHistory: 'xolCheckInHistory',
} as const;
export type PrintPages = (typeof PrintPages)[keyof typeof PrintPages];

/** A page to print, with what it is to show. */
export type PrintConfig = { type: PrintPages; props: Record<string, unknown> };
