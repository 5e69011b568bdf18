/*
 * Offers the compression interface in browsers: files pass through uncompressed, and a video
 * element outside the page reads a video's size and duration.
 */
import type { LocalFile } from '@/platform/camera/types';
import { files } from '@/platform/files/files';
import type { MediaCompression, VideoInfo } from './types';

/** Browsers don't compress videos in any time that a user would wait for. */
const passOn = async ({ path, uri }: LocalFile) => ({ path, uri });

export const mediaCompression: MediaCompression = {
  compressFile: passOn,
  compressFileToMediumQuality: passOn,
  getVideoInfo: async ({ path }) => {
    const video = document.createElement('video');
    video.preload = 'metadata';
    video.src = await files.uri(path);
    // The handlers may follow `src`, because the browser fires these events only after the current
    // code has finished.
    return new Promise<VideoInfo>((resolve, reject) => {
      video.onloadedmetadata = () =>
        resolve({ width: video.videoWidth, height: video.videoHeight, duration: video.duration });
      video.onerror = () => reject(new Error(`${path} is no video`));
    });
  },
};
