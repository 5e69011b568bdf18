/** What is captured. */
export const CONTROLS_MEDIA_TYPE = { PHOTO: 'photo', VIDEO: 'video' } as const;
export type ControlsMediaType = (typeof CONTROLS_MEDIA_TYPE)[keyof typeof CONTROLS_MEDIA_TYPE];

export const cameraSteps = {
  /** Ready to shoot. */
  cameraPreview: 'cameraPreview',
  recording: 'recording',
  /** A video was recorded and waits for a decision. */
  finishRecording: 'finishRecording',
  /** It is being played. */
  videoPreview: 'videoPreview',
} as const;
export type CameraStep = keyof typeof cameraSteps;

export type TakenPhoto = {
  mediaType: typeof CONTROLS_MEDIA_TYPE.PHOTO;
  /** Lasts, and ends in the picture's extension. */
  uri: string;
  path: string;
  width: number;
  height: number;
  filename?: string;
};
export type TakenVideo = {
  mediaType: typeof CONTROLS_MEDIA_TYPE.VIDEO;
  uri: string;
  path: string;
  /** Seconds. */
  duration: number;
};
export type TakenFile = TakenPhoto | TakenVideo;
