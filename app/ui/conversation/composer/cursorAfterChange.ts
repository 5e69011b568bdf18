/**
 * Where the cursor stands after the user has changed a text. iOS tells of the cursor before it tells of the text, Android and
 * browsers only after it, which is too late for who looks at the word that is being typed. So `told` is believed as far as
 * the change allows: of "lee" that was "le" nobody can see which letter is new.
 */
export const cursorAfterChange = (before: string, after: string, told: number) => {
  const shorter = Math.min(before.length, after.length);
  let start = 0;
  while (start < shorter && before[start] === after[start]) start++;
  let end = 0;
  while (end < shorter && before.at(-1 - end) === after.at(-1 - end)) end++;

  const grown = after.length - before.length;
  const first = after.length - end;
  const behindNew = start + Math.max(grown, 0);
  // A word that was corrected lies before the cursor, perhaps with more between them.
  const last = behindNew < first ? after.length : behindNew;
  if (told >= first && told <= last) return told;
  return Math.min(Math.max(told + grown, first), last);
};
