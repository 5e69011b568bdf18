/**
 * Tells apart a video that is still waiting to upload from one being processed.
 */
export const videoWorkoutNullScreen = {
  processing: {
    title: 'Video is processing',
    description: 'It will be ready to play in a few minutes.',
  },
  queued: {
    title: 'Video is waiting to upload',
    description: 'It will be ready to play once it has been uploaded.',
  },
};
