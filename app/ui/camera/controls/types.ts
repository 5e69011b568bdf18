/** The media types of the camera. */
export const CONTROLS_MEDIA_TYPE = { PHOTO: 'photo', VIDEO: 'video' } as const;
export type ControlsMediaType = (typeof CONTROLS_MEDIA_TYPE)[keyof typeof CONTROLS_MEDIA_TYPE];

export const cameraSteps = {
  /** The camera is ready to take a photo or video. */
  cameraPreview: 'cameraPreview',
  recording: 'recording',
  /** The video is recorded. The user decides whether to use it. */
  finishRecording: 'finishRecording',
  /** The recorded video is playing. */
  videoPreview: 'videoPreview',
} as const;
export type CameraStep = keyof typeof cameraSteps;

export type TakenPhoto = {
  mediaType: typeof CONTROLS_MEDIA_TYPE.PHOTO;
  /** The photo's address, which stays valid and ends in the file extension. */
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
  /** In seconds. */
  duration: number;
};
export type TakenFile = TakenPhoto | TakenVideo;
