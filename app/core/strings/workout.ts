export const workout = {
  errorNotFound: 'Cannot find workout. Entry may have been deleted.',
  errorDelete: "Can't delete workout. Please try again",
  doneMeanwhile: 'This has been done in the meantime, so it stays where it is, with its results.',
};
