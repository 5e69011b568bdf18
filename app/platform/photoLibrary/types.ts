import type { LocalFile } from '@/platform/camera/types';

export const STATUS = { SUCCESS: 'success', CANCELLED: 'cancelled', ERROR: 'error' } as const;

/**
 * A picture is an upright JPEG, whatever it was in the library, but for the few that a phone can't convert. `size` counts its
 * bytes.
 */
export type PickedFile = LocalFile & {
  width: number;
  height: number;
  size: number;
  /** Seconds, of a video. */
  duration?: number;
  fileName?: string;
  /** The MIME type. */
  type?: string;
};
export type PickResult =
  | { status: typeof STATUS.SUCCESS; data: PickedFile }
  | { status: typeof STATUS.CANCELLED; data?: undefined }
  | { status: typeof STATUS.ERROR; data?: undefined; message: string };

/** What follows a photo, as a record that can be kept: an action. */
export type Next = (photo: PickedFile) => { type: string };

/** A phone may end the app while its user chooses a photo. What was to follow comes at the next start then. */
export type LostPhoto = {
  /** The library is about to be opened. */
  expect: (next?: Next) => Promise<void>;
  /** The choice has been made, or was given up. */
  forget: () => Promise<void>;
  /** The phone shows the app anew, and its scripts have lived on. They may still wait for a choice that they never hear of. */
  shownAnew: () => void;
  /** What was to follow, with the photo that was chosen. Nothing when none is lost. */
  take: () => Promise<ReturnType<Next> | undefined>;
};
