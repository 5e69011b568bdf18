/** Where a field whose text is drawn is told to put the cursor, for it to stand between two new texts. */
export const placeCursor = (_drawn: string, before: string, _after: string) => before.length;
