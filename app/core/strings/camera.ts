/**
 * Holds the title and text of the camera's runtime error.
 */
export const camera = {
  title: 'Error',
  runtimeErrorText: 'Camera runtime error occurred',
};
