import type { Action } from '@/core/store/action';
import type { PickedFile } from '@/platform/photoLibrary/types';

/** The poses of a series, in the order in which they are taken and shown. */
export const poses = ['front', 'side', 'back'] as const;
export type PoseName = (typeof poses)[number];

/** How the server names a pose. */
export const Pose = { front: 0, side: 10, back: 20 } as const satisfies Record<PoseName, number>;
export type Pose = (typeof Pose)[PoseName];

/** The photos of one day: the id of each pose that was taken. */
export type PhotoDay = {
  date: string;
  /** Of each photo. */
  numberOfComments?: Partial<Record<PoseName, number>>;
} & Partial<Record<PoseName, number>>;

/** What the app knows of everybody's progress photos. */
export type PhotosState = {
  /**
   * By user id, the newest days with photos, newest first and without gaps: as many as the screens have asked for, or
   * those since the day that is open and some before it. Whoever isn't here has photos that nobody has loaded yet.
   */
  days: Record<number, PhotoDay[]>;
  /** By user id: the days are being loaded anew. */
  inProgress: Record<number, boolean>;
  /** By user id: older days are being loaded. */
  isAppending: Record<number, boolean>;
  /** Whoever uses this device wants no instructions before taking photos. */
  dontShowInstruction: boolean;
};

export type PhotoToUpload = { pose: Pose; fileInfo: Pick<PickedFile, 'path' | 'size'> };

/** The photos of one day on their way to the server, or those that didn't get there. */
export type PhotoUpload = {
  userID: number;
  date: string;
  /** Percent of the photo that is being sent. */
  progress: number;
  /** Which one that is, or how it has ended. */
  text?: string;
  /** Sends those again that haven't arrived. It is there once the upload has failed. */
  retryAction?: Action;
};

/** By user and date. What has arrived or was given up is gone from here. */
export type PhotoUploadsState = Record<string, PhotoUpload>;

/** How the user has left the camera. */
export type CameraSettings = {
  /** Seconds between the press and the photo. */
  timerDuration: number;
  front: boolean;
  /** An outline shows where to stand. */
  guides: boolean;
};
/** By the id of the signed-in user. */
export type CameraSettingsState = Record<number, Partial<CameraSettings>>;

declare module '@/core/store/state' {
  interface RootState {
    photos: PhotosState;
    photoUploads: PhotoUploadsState;
    cameraSettings: CameraSettingsState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** `type` says whether the id is that of a photo, or of the plan to take some on that day. */
    PhotoDialog: { id: string; date: string; type: string; userID: number };
    /** Starts with one pose, and ends with it where only that one is missing. */
    TakePhoto: { userID: number; date: string; pose?: PoseName; singlePose?: boolean };
  }
}
