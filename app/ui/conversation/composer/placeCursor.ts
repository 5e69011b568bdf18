/** Returns the position that puts the cursor between the two new texts, for a field with `renderContent`. */
export const placeCursor = (_drawn: string, before: string, _after: string) => before.length;
