import type { LocalFile } from '@/platform/camera/types';

export const STATUS = { SUCCESS: 'success', CANCELLED: 'cancelled', ERROR: 'error' } as const;

/**
 * A file that the user has picked. Pictures are converted to upright JPEGs, except for the few that a phone can't convert.
 * `size` is in bytes.
 */
export type PickedFile = LocalFile & {
  width: number;
  height: number;
  size: number;
  /** The length of a video, in seconds. */
  duration?: number;
  fileName?: string;
  /** The MIME type. */
  type?: string;
};
export type PickResult =
  | { status: typeof STATUS.SUCCESS; data: PickedFile }
  | { status: typeof STATUS.CANCELLED; data?: undefined }
  | { status: typeof STATUS.ERROR; data?: undefined; message: string };

/**
 * Creates an action for the chosen photo. It runs at the next start if Android has closed the app while the user was
 * choosing. Until then the action is stored, so it must be serializable.
 */
export type Next = (photo: PickedFile) => { type: string };

/**
 * Restores a photo choice after Android has closed the app while the user was choosing. The action that should follow runs at
 * the next start.
 */
export type LostPhoto = {
  /** Call this before opening the photo library. */
  expect: (next?: Next) => Promise<void>;
  /** Call this after the user has chosen a photo or cancelled. */
  forget: () => Promise<void>;
  /**
   * Call this when the phone shows the app in a new window while its JavaScript has kept running. If the photo library
   * was open, its result can't arrive any more, so this restarts the JavaScript.
   */
  handleNewWindow: () => void;
  /** The action that should follow, with the chosen photo. `undefined` if no choice was lost. */
  take: () => Promise<ReturnType<Next> | undefined>;
};
