/**
 * Returns the position of the cursor after the user has changed a text from `before` to `after`. The two texts aren't enough to
 * find it: after a change from "le" to "lee", either "e" may be the new one. So `reported` is used if it fits the change. This
 * is the last position that the platform has reported. On Android and in browsers it may be the one before the change.
 */
export const cursorAfterChange = (before: string, after: string, reported: number) => {
  const shorter = Math.min(before.length, after.length);
  let start = 0;
  while (start < shorter && before[start] === after[start]) start++;
  let end = 0;
  while (end < shorter && before.at(-1 - end) === after.at(-1 - end)) end++;

  const grown = after.length - before.length;
  const first = after.length - end;
  const behindNew = start + Math.max(grown, 0);
  // If autocorrection has replaced a word, the cursor may be anywhere between this word and the end of the text.
  const last = behindNew < first ? after.length : behindNew;
  if (reported >= first && reported <= last) return reported;
  return Math.min(Math.max(reported + grown, first), last);
};
