export const noteImages = {
  general: require('@/assets/made/notes/ic_notes.png'),
  pinned: require('@/assets/made/notes/ic_pinned.png'),
  workout: require('@/assets/made/notes/ic_unpinnedWorkout.png'),
  pinnedWorkout: require('@/assets/made/notes/ic_pinnedWorkout.png'),
};
