export const uploader = {
  delete: 'Delete',
  retry: 'Retry',
  cancel: 'Cancel',
  dialogTitle: '',
  deleteText: 'Are you sure you wish to delete this?',
  failed: 'Failed to send. Tap to retry',
  failedEdit: 'Failed to edit. Tap to retry',
  failedUpload: 'Failed to upload. Retry?',
};
