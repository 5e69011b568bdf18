/**
 * Describes the stages of a video on its way to the server, and the failure. Every stage has a
 * title and a description, but preparing has no button, so code that handles all stages alike must
 * allow for that.
 */
export const processingVideo = {
  preparing: {
    title: 'Preparing your video',
    description: 'This may take a moment.',
  },
  compressing: {
    title: 'Compressing your video',
    description: 'Please keep the app open until this is done.',
    button: 'Retry',
  },
  uploading: {
    title: 'Uploading your video',
    description: 'This may take a few minutes. You can continue to use the app.',
    button: 'Retry',
  },
  processing: {
    title: 'Processing your video',
    description: 'This may take a few minutes. You can continue to use the app.',
    button: 'Retry',
  },
  failed: {
    title: 'Video upload failed',
    description: 'Please check your internet connection and try again.',
    button: 'Retry',
  },
};
