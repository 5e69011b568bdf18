import { ChangedMeanwhile } from '@/core/server/failures';

/** The guid of a logged meal, or the id of a favorite. */
export type DescribedMeal = number | string;

/** For each meal, the last description that the user has saved (`text`), and the one that it should replace (`before`). */
const written = new Map<DescribedMeal, { text: string; before: string }>();

export const keepDescription = (meal: DescribedMeal, text: string, before: string) =>
  written.set(meal, { text, before });

/** Returns the user's last text if it couldn't be saved, so that the server still has the old description. */
export const getUnsavedDescription = (meal: DescribedMeal, description: string) => {
  const last = written.get(meal);
  return last?.before === description ? last.text : undefined;
};

/**
 * Call this after a description couldn't be saved. If the reason is that another user has changed it, the user's text should
 * now replace that newer description.
 */
export const followDescription = (meal: DescribedMeal, failure: unknown) => {
  const last = written.get(meal);
  if (last && failure instanceof ChangedMeanwhile) last.before = failure.latest.description ?? '';
};
