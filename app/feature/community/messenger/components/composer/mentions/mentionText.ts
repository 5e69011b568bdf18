/* The word before the cursor is the one that is being typed. */

const lastWord = (text: string) => text.split(/\s/).at(-1) ?? '';

export const splitMessageByCursorPosition = (text: string, cursor: number) => ({
  messageBeforeCursor: text.slice(0, cursor),
  messageAfterCursor: text.slice(cursor),
});

const wordBefore = (text: string, cursor: number) =>
  lastWord(splitMessageByCursorPosition(text, cursor).messageBeforeCursor);

/** Is somebody being mentioned there? */
export const lastWordWithAt = (text: string, cursor: number) => wordBefore(text, cursor).startsWith('@');
/** What is typed of their name. */
export const getMentionSearchValue = (text: string, cursor: number) => wordBefore(text, cursor).slice(1);

export const replaceLastWordWithMention = (text: string, name: string) => {
  const word = lastWord(text);
  return word.startsWith('@') ? `${text.slice(0, text.length - word.length)}@${name}` : text;
};

/**
 * Puts the mention in the place of the word before the cursor, which then stands behind the gap to the next one. Before
 * punctuation there is none.
 */
export const putMention =
  (name: string) =>
  (before: string, after: string): [string, string] => {
    const mention = replaceLastWordWithMention(before, name);
    if (/^\s/.test(after)) return [mention + after[0], after.slice(1)];
    return [/^[.,:;!?…)\]’”"'-]/.test(after) ? mention : `${mention} `, after];
  };
