/** Which frames of the disclaimer's animation belong to its three pages, and which follow when the user has agreed. */
export const disclaimerFrames = {
  pages: [
    { start: 0, end: 48 },
    { start: 49, end: 112 },
    { start: 113, end: 190 },
  ],
  end: { start: 191, end: 225 },
};
