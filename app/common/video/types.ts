import type { LocalFile } from '@/platform/camera/types';
import type { ThumbnailMedia } from '@/ui/video/types';

/** Where a video is on its way from a phone to the players. It can be played when it is ready. */
export const VIDEO_STATUSES = {
  QUEUED: 'queued',
  UPLOADING: 'uploading',
  PROCESSING: 'processing',
  READY: 'ready',
} as const;

export type VideoQuality = 'sd' | 'hd';
export type VideoUrls = Partial<Record<VideoQuality, string>>;

/** One of the two people who show an exercise. The loop is a short silent clip of it. */
type Demonstration = { videoUrl?: VideoUrls; loopUrl?: VideoUrls };

/** The videos of an exercise, a workout or a recipe. */
export type VideoMedia = Omit<ThumbnailMedia, 'female' | 'default'> & {
  /** "youtube", where `videoUrl` is the video's id, "none", or where the video is stored. */
  type?: string;
  videoType?: string;
  videoUrl?: string | VideoUrls;
  female?: ThumbnailMedia['female'] & Demonstration;
  default?: ThumbnailMedia['default'] & Demonstration;
};

/** A video that was taken with the app or picked on the device. */
export type VideoFile = LocalFile & {
  width?: number;
  height?: number;
  /** In seconds. */
  duration?: number;
  /** Its first picture, which stands for it until the server has it. */
  previewUri?: string;
  fileName?: string;
};

/** The video with which a business welcomes its clients, or a trainer presents themselves. */
export type OwnVideo = Pick<VideoMedia, 'status' | 'videoUrl'> & {
  id?: number;
  thumbnailUrls?: VideoUrls | null;
  /** What the players take for the kind of video. */
  storageType?: string;
};
