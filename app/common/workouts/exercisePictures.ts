import type { ExerciseDef } from '@/common/workouts/types';
import type { ThumbnailMedia, ThumbnailQuality } from '@/ui/video/types';

const nullImage = require('@/assets/made/videoInline/nullImage.png');
const toSource = (uri?: string) => ({
  defaultSource: nullImage,
  loadingSource: nullImage,
  source: uri ? { uri } : null,
});

/**
 * The preview image of an exercise's video, as props for `Image`. With `isOwnThumbnail`, the preview image of a video
 * workout.
 */
export const buildSource = (
  media?: ThumbnailMedia | null,
  quality: ThumbnailQuality = 'sd',
  mediaSexPreference = 'female',
  isOwnThumbnail = false,
) => {
  const [wanted, other] =
    mediaSexPreference === 'female' ? [media?.female, media?.default] : [media?.default, media?.female];
  const urls = isOwnThumbnail ? media?.thumbnailUrl : (wanted?.thumbnailUrls ?? other?.thumbnailUrls);
  return toSource(media?.status === 'ready' ? urls?.[quality] : undefined);
};

/** The preview image of a YouTube video with this id. */
export const buildYoutubeThumb = (id: string) => ({ uri: `https://img.youtube.com/vi/${id}/hqdefault.jpg` });

/** The image of an exercise in a list. `undefined` if it has none. */
export const buildExerciseSource = ({ media, videoType, videoUrl }: ExerciseDef, mediaSexPreference?: string) => {
  const source =
    videoType === 'youtube' && videoUrl
      ? toSource(buildYoutubeThumb(videoUrl).uri)
      : buildSource(media, 'sd', mediaSexPreference);
  return source.source ? source : undefined;
};
