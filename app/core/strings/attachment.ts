/**
 * Holds the wording for a client's attachments: uploading, opening, deleting and naming files, and
 * the messages when one of these fails.
 */
export const attachment = {
  title: 'Attachments',
  uploading: 'Uploading...',
  errorOnFilePath: 'Unable to read the file',
  errorOnFileType: 'Unable to open this type of file',
  tooLarge: 'This file is too large',
  // Reads as a continuation of `tooLarge`, since "one" refers to the file mentioned there. The
  // limit is in megabytes, not bytes: 10 gives "Please choose one of at most 10 MB."
  limit: (megabytes: number) => `Please choose one of at most ${megabytes} MB.`,
  options: { open: 'Open', retry: 'Retry' },
  // The file name goes in whole, including its extension.
  deleteText: (fileName: string) => `Delete ${fileName}?`,
  empty: { title: 'No files yet', text: 'Documents and photos that you add to this client will appear here.' },
  photoDialog: {
    title: 'Name this photo',
    description: 'The photo is saved to the attachments under this name.',
    cancel: 'Cancel',
    save: 'Save',
    errorDownloadFile: 'Unable to download the file',
  },
};
