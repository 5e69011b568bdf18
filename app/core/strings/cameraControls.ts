/**
 * Holds the labels for taking, retaking and accepting photos or videos.
 */
export const cameraControls = {
  cancel: 'Cancel',
  retake: 'Retake',
  useVideo: 'Use Video',
  photo: 'Photo',
  video: 'Video',
  flashAuto: 'Auto',
  flashOn: 'On',
  flashOff: 'Off',
};
