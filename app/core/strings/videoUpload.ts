export const videoUpload = {
  startRecording: 'START RECORDING',
};
