/** The services that the business pays by the minute. */
export const CreditType = { VideoCall: 'videoCall', VideoUpload: 'videoUpload', VideoStream: 'videoStream' } as const;
export type CreditType = (typeof CreditType)[keyof typeof CreditType];

export type StreamUse = {
  /** The id of the workout with the video. */
  mediaID: number;
  /** True for the first minutes that are reported for a video. */
  startVideo: boolean;
  /** In minutes. */
  duration: number;
};
