import type { Action } from '@/core/store/action';
import type { PickedFile } from '@/platform/photoLibrary/types';

/** The poses, in the order in which they are taken and shown. */
export const poses = ['front', 'side', 'back'] as const;
export type PoseName = (typeof poses)[number];

/** The numbers that the server uses for the poses. */
export const Pose = { front: 0, side: 10, back: 20 } as const satisfies Record<PoseName, number>;
export type Pose = (typeof Pose)[PoseName];

/** The photos of one day: the photo's id for each pose. */
export type PhotoDay = {
  date: string;
  /** The number of comments on each photo. */
  numberOfComments?: Partial<Record<PoseName, number>>;
} & Partial<Record<PoseName, number>>;

/** The progress photos of all users that have been loaded. */
export type PhotosState = {
  /**
   * Each user's days with photos, by user id, the newest first. The list has no gaps, but the oldest days may not be
   * loaded yet: the list of photos loads some at a time, and opening a day loads all newer days and some older ones.
   * `undefined` until the user's days have been loaded.
   */
  days: Record<number, PhotoDay[]>;
  /** True while a user's days are reloaded, by user id. */
  inProgress: Record<number, boolean>;
  /** True while a user's older days are loaded, by user id. */
  isAppending: Record<number, boolean>;
  /** True if the user has chosen to skip the instructions. Applies to all users of this device. */
  dontShowInstruction: boolean;
};

export type PhotoToUpload = { pose: Pose; fileInfo: Pick<PickedFile, 'path' | 'size'> };

/** The upload of one day's photos. It stays in the store after a failure. */
export type PhotoUpload = {
  userID: number;
  date: string;
  /** The progress of the current photo in percent. */
  progress: number;
  /** The name of the current photo, or the reason why the upload has failed. */
  text?: string;
  /** Explains the reason. Without it, the page asks the user to check the connection. */
  message?: string;
  /** Uploads the remaining photos. Exists only after a failure. */
  retryAction?: Action;
};

/** The running and failed uploads, by user and date. */
export type PhotoUploadsState = Record<string, PhotoUpload>;

/** The last settings of the camera. */
export type CameraSettings = {
  /** Seconds between the press on the shutter and the photo. */
  timerDuration: number;
  front: boolean;
  /** Shows an outline for the pose. */
  guides: boolean;
};
/** The camera settings of each signed-in user, by user id. */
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
    /** `type` tells whether `id` belongs to a photo or to a plan to take photos. */
    PhotoDialog: { id: string; date: string; type: string; userID: number };
    /**
     * Starts with the pose `pose`. If `singlePose` is true, the user takes only the photo of this pose. `mayReplace` is true if
     * the user has agreed to replace the day's photos.
     */
    TakePhoto: { userID: number; date: string; pose?: PoseName; singlePose?: boolean; mayReplace?: boolean };
  }
}
