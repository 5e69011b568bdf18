import type { ExerciseDef } from '@/common/workouts/types';
import type { ThumbnailMedia, ThumbnailQuality } from '@/ui/video/types';

const nullImage = require('@/assets/made/videoInline/nullImage.png');
const toSource = (uri?: string) => ({
  defaultSource: nullImage,
  loadingSource: nullImage,
  source: uri ? { uri } : null,
});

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
  return toSource(media?.status === 'ready' ? urls?.[quality] : undefined);
};

/** The still picture of a video on YouTube, by the video's id. */
export const buildYoutubeThumb = (id: string) => ({ uri: `https://img.youtube.com/vi/${id}/hqdefault.jpg` });

/** The picture of an exercise in a list; nothing for one that has none. */
export const buildExerciseSource = ({ media, videoType, videoUrl }: ExerciseDef, mediaSexPreference?: string) => {
  const source =
    videoType === 'youtube' && videoUrl
      ? toSource(buildYoutubeThumb(videoUrl).uri)
      : buildSource(media, 'sd', mediaSexPreference);
  return source.source ? source : undefined;
};
