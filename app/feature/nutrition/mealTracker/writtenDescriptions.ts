import { ChangedMeanwhile } from '@/core/server/failures';

/** The guid of a logged meal, or the id of a favorite. */
export type DescribedMeal = number | string;

/**
 * The last description that the user has saved for each meal (`text`), and the description that it should replace (`before`).
 */
const written = new Map<DescribedMeal, { text: string; before: string }>();

export const keepDescription = (meal: DescribedMeal, text: string, before: string) =>
  written.set(meal, { text, before });

/**
 * If the user's last description couldn't be saved, returns it, so that the user can try again. This is the case if
 * `description`, the current one, is still the description that it should replace.
 */
export const getUnsavedDescription = (meal: DescribedMeal, description: string) => {
  const last = written.get(meal);
  return last?.before === description ? last.text : undefined;
};

/**
 * Call this after a description couldn't be saved. If another user has changed the description in the meantime, the user's text
 * should now replace that newer one.
 */
export const followDescription = (meal: DescribedMeal, failure: unknown) => {
  const last = written.get(meal);
  if (last && failure instanceof ChangedMeanwhile) last.before = failure.latest.description ?? '';
};
