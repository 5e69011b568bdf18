import type { LocalFile } from '@/platform/camera/types';

export const STATUS = { SUCCESS: 'success', CANCELLED: 'cancelled', ERROR: 'error' } as const;

/** A picture is an upright JPEG, whatever it was in the library. `size` counts its bytes. */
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
