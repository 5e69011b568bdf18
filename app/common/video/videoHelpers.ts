import { VIDEO_STATUSES, type VideoMedia, type VideoQuality, type VideoUrls } from '@/common/video/types';
import type { ConnectionType } from '@/core/connectivity/types';

/** The video qualities for mobile data. */
export const MOBILE_VIDEO_QUALITY = { standard: 1, high: 2 } as const;

export const defineQuality = (mobileVideoQuality: number | undefined, { type }: ConnectionType): VideoQuality =>
  type === 'cellular' && mobileVideoQuality !== MOBILE_VIDEO_QUALITY.high ? 'sd' : 'hd';

const pick = (urls: string | VideoUrls | undefined, quality: VideoQuality) =>
  typeof urls === 'string' ? urls : (urls?.[quality] ?? urls?.sd ?? urls?.hd);

/**
 * Returns the videos with the person whom the user prefers to see (a woman or a man), then those with the other person.
 */
const demonstrations = (media: VideoMedia, mediaSexPreference = 'female') =>
  mediaSexPreference === 'female' ? [media.female, media.default] : [media.default, media.female];

/** True if the server has processed the video. A video without a status is ready. */
export const isVideoReady = (media?: Pick<VideoMedia, 'status'>) =>
  (media?.status ?? VIDEO_STATUSES.READY) === VIDEO_STATUSES.READY;

/** The address of the full video, or its id on YouTube. `undefined` if there is no video to play. */
export const extractVideoUri = (quality: VideoQuality, media?: VideoMedia, mediaSexPreference?: string) => {
  const { type, videoType = type } = media ?? {};
  if (!media || videoType === 'none' || !isVideoReady(media)) return;
  const [wanted, other] = demonstrations(media, mediaSexPreference);
  return pick(wanted?.videoUrl ?? other?.videoUrl ?? media.videoUrl, quality) || undefined;
};

/**
 * The address of the short clip that plays in a loop. `undefined` if the exercise has no such clip with the person whom
 * the user prefers to see.
 */
export const extractLoopVideoUri = (
  media: VideoMedia | undefined,
  mediaSexPreference: string | undefined,
  quality: VideoQuality,
) => (media ? pick(demonstrations(media, mediaSexPreference)[0]?.loopUrl, quality) : undefined);

export const isLoopingVideo = (media?: VideoMedia, mediaSexPreference?: string) =>
  extractLoopVideoUri(media, mediaSexPreference, 'sd') !== undefined;

/** True while the server is processing the video. */
export const processingVideo = (source?: { status?: string }) => source?.status === VIDEO_STATUSES.PROCESSING;
