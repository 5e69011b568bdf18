import type { LocalFile } from '@/platform/camera/types';

/** `duration` is in seconds. */
export type VideoInfo = { width: number; height: number; duration: number };

/** What the device can't compress comes back as it is. */
export type MediaCompression = {
  compressFile: (file: LocalFile, options: object) => Promise<LocalFile>;
  compressFileToMediumQuality: (file: LocalFile, options: object) => Promise<LocalFile>;
  getVideoInfo: (file: LocalFile) => Promise<VideoInfo>;
};
