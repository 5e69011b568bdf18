/**
 * Holds the texts for recording or selecting a video.
 */
export const videoUpload = {
  startRecording: 'START RECORDING',
  /* The problems of a selected video. */
  tooLong: {
    title: 'This video is too long',
    // The limit includes its unit: '1 minute' gives 'Please pick one of up to 1 minute.'
    text: (limit: string) => `Please pick one of up to ${limit}.`,
  },
  unreadable: {
    title: 'This video can’t be used',
    text: 'Please pick another one.',
  },
  lowResolution: {
    title: 'Low resolution',
    text: 'This video may look blurred on larger screens.',
  },
};
