/** The frames of the disclaimer's animation: one range for each of the three pages, and one after the user has agreed. */
export const disclaimerFrames = {
  pages: [
    { start: 0, end: 48 },
    { start: 49, end: 112 },
    { start: 113, end: 190 },
  ],
  end: { start: 191, end: 225 },
};
