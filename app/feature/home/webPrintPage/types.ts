/** The pages that the business's web server can print. */
export const PrintPages = {
  workoutDetails: 'workoutDetails',
  previewMeal: 'previewMeal',
  xolCheckInHistory: 'xolCheckInHistory',
} as const;
export type PrintPages = (typeof PrintPages)[keyof typeof PrintPages];

/** A page to print, with its data. */
export type PrintConfig = { type: PrintPages; props: Record<string, unknown> };
