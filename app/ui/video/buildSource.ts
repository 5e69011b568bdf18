import type { ThumbnailMedia, ThumbnailQuality } from '@/ui/video/types';

const nullImage = require('@/assets/made/videoInline/nullImage.png');

/** The still picture of an exercise's video, or with `isOwnThumbnail` that of a video workout, as `Image` takes it. */
export const buildSource = (
  media?: ThumbnailMedia | null,
  quality: ThumbnailQuality = 'sd',
  mediaSexPreference = 'female',
  isOwnThumbnail = false,
) => {
  const [wanted, other] =
    mediaSexPreference === 'female' ? [media?.female, media?.default] : [media?.default, media?.female];
  const urls = isOwnThumbnail ? media?.thumbnailUrl : (wanted?.thumbnailUrls ?? other?.thumbnailUrls);
  const uri = media?.status === 'ready' ? urls?.[quality] : undefined;
  return { defaultSource: nullImage, loadingSource: nullImage, source: uri ? { uri } : null };
};
