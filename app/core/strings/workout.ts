/**
 * Holds the error texts for a missing or undeletable workout.
 */
export const workout = {
  errorNotFound: 'Cannot find workout. Entry may have been deleted.',
  errorDelete: "Can't delete workout. Please try again",
};
