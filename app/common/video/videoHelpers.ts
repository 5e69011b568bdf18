import { VIDEO_STATUSES, type VideoMedia, type VideoQuality, type VideoUrls } from '@/common/video/types';
import type { ConnectionType } from '@/core/connectivity/types';

/** What users can choose for when they pay for their data. */
export const MOBILE_VIDEO_QUALITY = { standard: 1, high: 2 } as const;

export const defineQuality = (mobileVideoQuality: number | undefined, { type }: ConnectionType): VideoQuality =>
  type === 'cellular' && mobileVideoQuality !== MOBILE_VIDEO_QUALITY.high ? 'sd' : 'hd';

const pick = (urls: string | VideoUrls | undefined, quality: VideoQuality) =>
  typeof urls === 'string' ? urls : (urls?.[quality] ?? urls?.sd ?? urls?.hd);

/** The exercise as the user wants it shown, and as the other person shows it. */
const demonstrations = (media: VideoMedia, mediaSexPreference = 'female') =>
  mediaSexPreference === 'female' ? [media.female, media.default] : [media.default, media.female];

/** Has the server finished with it? One that comes without a word on that can be played. */
export const isVideoReady = (media?: Pick<VideoMedia, 'status'>) =>
  (media?.status ?? VIDEO_STATUSES.READY) === VIDEO_STATUSES.READY;

/** The address of the whole video, or its id on YouTube. Nothing while there is none to play. */
export const extractVideoUri = (quality: VideoQuality, media?: VideoMedia, mediaSexPreference?: string) => {
  const { type, videoType = type } = media ?? {};
  if (!media || videoType === 'none' || !isVideoReady(media)) return;
  const [wanted, other] = demonstrations(media, mediaSexPreference);
  return pick(wanted?.videoUrl ?? other?.videoUrl ?? media.videoUrl, quality) || undefined;
};

/** The address of the clip that plays over and over. Not every exercise has one, nor of both people. */
export const extractLoopVideoUri = (
  media: VideoMedia | undefined,
  mediaSexPreference: string | undefined,
  quality: VideoQuality,
) => (media ? pick(demonstrations(media, mediaSexPreference)[0]?.loopUrl, quality) : undefined);

export const isLoopingVideo = (media?: VideoMedia, mediaSexPreference?: string) =>
  extractLoopVideoUri(media, mediaSexPreference, 'sd') !== undefined;

/** Is the server still at work on the video that a picture stands for? */
export const processingVideo = (source?: { status?: string }) => source?.status === VIDEO_STATUSES.PROCESSING;
