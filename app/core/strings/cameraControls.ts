export const cameraControls = {
  cancel: 'Cancel',
  retake: 'Retake',
  useVideo: 'Use Video',
};
