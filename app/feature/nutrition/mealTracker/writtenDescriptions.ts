import { ChangedMeanwhile } from '@/core/server/failures';

/** The guid of a logged meal, or the id of a favorite. */
export type DescribedMeal = number | string;

/** For each meal, the last description that the user has saved (`text`), and the one that it should replace (`before`). */
const written = new Map<DescribedMeal, { text: string; before: string }>();

export const keepDescription = (meal: DescribedMeal, text: string, before: string) =>
  written.set(meal, { text, before });

/** The user's last text, if the server still has the old description because saving failed. */
export const getUnsavedDescription = (meal: DescribedMeal, description: string) => {
  const last = written.get(meal);
  return last?.before === description ? last.text : undefined;
};

/** Call this after a failed save. If another user has changed the description, the user's text should now replace that one. */
export const followDescription = (meal: DescribedMeal, failure: unknown) => {
  const last = written.get(meal);
  if (last && failure instanceof ChangedMeanwhile) last.before = failure.latest.description ?? '';
};
