/* Returns the word that ends at the end of the text. Before the cursor, this is the word that is being typed. */

const lastWord = (text: string) => text.split(/\s/).at(-1) ?? '';

export const splitMessageByCursorPosition = (text: string, cursor: number) => ({
  messageBeforeCursor: text.slice(0, cursor),
  messageAfterCursor: text.slice(cursor),
});

const wordBefore = (text: string, cursor: number) =>
  lastWord(splitMessageByCursorPosition(text, cursor).messageBeforeCursor);

/** True if the word before the cursor is a mention. */
export const lastWordWithAt = (text: string, cursor: number) => wordBefore(text, cursor).startsWith('@');
/** Returns the part of the name that has been typed. */
export const getMentionSearchValue = (text: string, cursor: number) => wordBefore(text, cursor).slice(1);

export const replaceLastWordWithMention = (text: string, name: string) => {
  const word = lastWord(text);
  return word.startsWith('@') ? `${text.slice(0, text.length - word.length)}@${name}` : text;
};

/**
 * Replaces the word before the cursor with a mention, and moves the cursor behind the space that follows. Adds this space if it
 * is missing, except before punctuation.
 */
export const putMention =
  (name: string) =>
  (before: string, after: string): [string, string] => {
    const mention = replaceLastWordWithMention(before, name);
    if (/^\s/.test(after)) return [mention + after[0], after.slice(1)];
    return [/^[.,:;!?…)\]’”"'-]/.test(after) ? mention : `${mention} `, after];
  };
