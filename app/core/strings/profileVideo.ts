export const profileVideo = {
  title: 'Profile Video',
  titles: ['Why train with me?', 'Show it to your clients'],
  descriptions: [
    'Introduce yourself and tell what makes your coaching special.',
    'Find a quiet and well-lit place, hold your phone sideways and look into the camera.',
  ],
  content: 'Your video will be shown at the top of your trainer profile.',
  /** The type of these videos in the upload queue. */
  videoType: 'profileVideo' as const,
  limits: {
    /** In seconds. */
    maxDuration: 60,
    orientation: 'landscape' as const,
  },
};
