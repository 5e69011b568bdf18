/** What the business pays for by the minute. */
export const CreditType = { VideoCall: 'videoCall', VideoUpload: 'videoUpload', VideoStream: 'videoStream' } as const;
export type CreditType = (typeof CreditType)[keyof typeof CreditType];

export type StreamUse = {
  /** Of the workout whose video is streamed. */
  mediaID: number;
  /** These are the first minutes of it. */
  startVideo: boolean;
  /** Minutes. */
  duration: number;
};
