/**
 * Holds the texts for a failed upload and its retry.
 */
export const upload = {
  errorUpload: 'Upload failed',
  errorMessage: 'Please check your internet connection and try again.',
  retry: 'Retry',
};
