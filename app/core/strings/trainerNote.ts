/**
 * Holds the texts for writing, searching and filtering a trainer's notes. The capitals in `header`
 * and `filter.show` are part of the strings, so they don't depend on any styling.
 */
export const trainerNote = {
  title: 'Notes',
  emptyNote: 'Please enter a note before saving.',
  add: 'Add note',
  addToWorkout: 'Add a note about this workout',
  search: 'Search notes',
  noneFound: 'No notes found',
  noneFoundText: 'Try another word, or another kind of note.',
  header: {
    workoutNote: 'WORKOUT NOTE',
    otherNotes: 'OTHER NOTES',
    searchResults: 'SEARCH RESULTS',
    mostRecentFirst: 'MOST RECENT FIRST',
  },
  filter: {
    title: 'Filter notes',
    show: 'SHOW',
    all: 'All notes',
    pinned: 'Pinned notes',
    general: 'General notes',
    workout: 'Workout notes',
  },
};
