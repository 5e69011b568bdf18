export const trainerNote = {
  emptyNote: 'Please enter a note before saving.',
  header: {
    workoutNote: 'WORKOUT NOTE',
    otherNotes: 'OTHER NOTES',
    searchResults: 'SEARCH RESULTS',
    mostRecentFirst: 'MOST RECENT FIRST',
  },
};
