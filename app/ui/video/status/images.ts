export const processingVideoImages = {
  uploading: require('@/assets/made/processingVideo/icUploading.png'),
  failed: require('@/assets/made/processingVideo/icFailed.png'),
};

export const uploadProgressImages = {
  uploadError: require('@/assets/made/uploadProgress/icUploadingCopy.png'),
  cancel: require('@/assets/made/uploadProgress/cancel.png'),
};

export const streamVideoButtonImages = {
  cast: require('@/assets/made/StreamVideoButton/castButton.png'),
  chromecast: require('@/assets/made/StreamVideoButton/chromecast.png'),
  appleAirplay: require('@/assets/made/StreamVideoButton/airPlay.png'),
};

const processing = require('@/assets/animations/videoProcessing.json');

/** The animations for a video that the device or the server is processing. */
export const videoStatusAnimations = { processing };
