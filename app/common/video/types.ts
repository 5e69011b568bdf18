import type { LocalFile } from '@/platform/camera/types';
import type { ThumbnailMedia } from '@/ui/video/types';

/** The states of a video, from its upload until it can be played. */
export const VIDEO_STATUSES = {
  QUEUED: 'queued',
  UPLOADING: 'uploading',
  PROCESSING: 'processing',
  READY: 'ready',
} as const;

export type VideoQuality = 'sd' | 'hd';
export type VideoUrls = Partial<Record<VideoQuality, string>>;

/** The videos of one of the two people who show an exercise. `loopUrl` is a short silent clip. */
type Demonstration = { videoUrl?: VideoUrls; loopUrl?: VideoUrls };

/** The videos of an exercise, a workout or a recipe. */
export type VideoMedia = Omit<ThumbnailMedia, 'female' | 'default'> & {
  /** "youtube" (then `videoUrl` is the video's id), "none", or where the video is stored. */
  type?: string;
  videoType?: string;
  videoUrl?: string | VideoUrls;
  female?: ThumbnailMedia['female'] & Demonstration;
  default?: ThumbnailMedia['default'] & Demonstration;
};

/** A video that was recorded in the app or selected on the device. */
export type VideoFile = LocalFile & {
  width?: number;
  height?: number;
  /** In seconds. */
  duration?: number;
  /** The video's first frame, shown until the server has processed the video. */
  previewUri?: string;
  fileName?: string;
};

/** A business's welcome video or a trainer's introduction. */
export type OwnVideo = Pick<VideoMedia, 'status' | 'videoUrl'> & {
  id?: number;
  thumbnailUrls?: VideoUrls | null;
  /** Where the video is stored. Other videos have this value in `type`. */
  storageType?: string;
};
