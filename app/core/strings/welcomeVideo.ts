export const welcomeVideo = {
  title: 'Welcome Video',
  welcomeTitle: 'Welcome your clients',
  description:
    'Record a short video in which you introduce yourself and your business. New clients will see it when they sign in for the first time.',
  addVideoButton: 'ADD VIDEO',
  acceptFormat: 'Videos can be up to 1 minute long.',
  acceptFormatHintLink: 'How to compress a video',
  /** The type of these videos in the upload queue. */
  videoType: 'welcomeVideo' as const,
  limits: {
    /** In seconds. */
    maxDuration: 60,
    orientation: 'portrait' as const,
  },
};
