import type { LocalFile } from '@/platform/camera/types';

export type CompressionOptions = {
  /** Pixels of the longer side, at most. */
  maxSize?: number;
  /** Bits a second, of the picture. */
  bitRate?: number;
};
/** `isCompressed` is false when the device can't, and the file is the one that was given. */
export type CompressedFile = LocalFile & { isCompressed: boolean };
/** `duration` is in seconds. */
export type VideoInfo = { width: number; height: number; duration: number };

export type MediaCompression = {
  compressFile: (file: LocalFile, options: CompressionOptions) => Promise<CompressedFile>;
  compressFileToMediumQuality: (file: LocalFile, options: CompressionOptions) => Promise<CompressedFile>;
  getVideoInfo: (file: LocalFile) => Promise<VideoInfo>;
};
