/**
 * Holds the texts of the upload list, its summaries and its failures.
 */
export const uploader = {
  title: 'Uploading files',
  // Zero isn't special: it gives 'Uploading 0 files'.
  summaryUploading: (count: number) => (count === 1 ? 'Uploading 1 file' : `Uploading ${count} files`),
  summaryFailed: (count: number) => (count === 1 ? '1 file failed to upload' : `${count} files failed to upload`),
  delete: 'Delete',
  retry: 'Retry',
  cancel: 'Cancel',
  dialogTitle: '',
  deleteText: 'Are you sure you wish to delete this?',
  // Both the noun and the verb change with the count, hence two whole sentences.
  lostBySignOut: (count: number) =>
    count === 1
      ? '1 file hasn’t been sent yet, and would be lost.'
      : `${count} files haven’t been sent yet, and would be lost.`,
  failed: 'Failed to send. Tap to retry',
  failedEdit: 'Failed to edit. Tap to retry',
  failedUpload: 'Failed to upload. Retry?',
};
