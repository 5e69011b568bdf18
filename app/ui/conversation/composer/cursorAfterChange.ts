/**
 * Returns the cursor position after the user has changed a text. iOS reports the cursor before the text. Android and browsers
 * report it after the text, which is too late to look up the word that is being typed.
 *
 * So `reported`, the last reported position, is used only if it fits the change. The text alone isn't enough: after a change
 * from "le" to "lee", either "e" may be the new one.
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
  // After the correction of a word, the cursor may be anywhere between this word and the end of the text.
  const last = behindNew < first ? after.length : behindNew;
  if (reported >= first && reported <= last) return reported;
  return Math.min(Math.max(reported + grown, first), last);
};
