import { ChangedMeanwhile } from '@/core/server/failures';

/** The guid of a logged meal, or the id of a favorite. */
export type DescribedMeal = number | string;

/** By meal, what was written last, and what it was to replace. */
const written = new Map<DescribedMeal, { text: string; before: string }>();

export const keepDescription = (meal: DescribedMeal, text: string, before: string) =>
  written.set(meal, { text, before });

/** What couldn't be saved in the place of this text. */
export const getUnsavedDescription = (meal: DescribedMeal, description: string) => {
  const last = written.get(meal);
  return last?.before === description ? last.text : undefined;
};

/** Where somebody else has written another text, which the user reads now, theirs is to replace that one. */
export const followDescription = (meal: DescribedMeal, failure: unknown) => {
  const last = written.get(meal);
  if (last && failure instanceof ChangedMeanwhile) last.before = failure.latest.description ?? '';
};
