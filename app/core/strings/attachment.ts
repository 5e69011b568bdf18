export const attachment = {
  uploading: 'Uploading...',
  errorOnFilePath: 'Unable to read the file',
  errorOnFileType: 'Unable to open this type of file',
  photoDialog: {
    title: 'Name this photo',
    description: 'The photo is saved to the attachments under this name.',
    cancel: 'Cancel',
    save: 'Save',
    errorDownloadFile: 'Unable to download the file',
  },
};
