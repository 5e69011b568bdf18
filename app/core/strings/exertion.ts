export const exertion = {
  title: 'How hard was your workout?',
  rating: 'Rating',
  outOf: (highest: number) => `/${highest}`,
  comment: 'Comment',
  commentHint: 'Tell how it went',
  addComment: 'Add a comment',
  editComment: 'Edit comment',
  done: 'Done',
  discardWorkout: 'Discard this workout?',
};
