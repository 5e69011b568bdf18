/*
 * Checks which picture address an exercise ends up with, by reading `source.uri` from the props
 * that the builders return and leaving out the placeholder images next to it.
 */
import { buildExerciseSource, buildSource } from '@/common/workouts/exercisePictures';
import type { ThumbnailMedia } from '@/ui/video/types';

test('shows the image of the preferred sex, otherwise the other one, as soon as it is ready', () => {
  const female = { thumbnailUrls: { sd: 'female' } };
  const both = { status: 'ready', female, default: { thumbnailUrls: { sd: 'male' } } };
  const uriOf = (media: ThumbnailMedia | null, sex: string) => buildSource(media, 'sd', sex).source?.uri;
  expect([uriOf(both, 'female'), uriOf(both, 'male')]).toEqual(['female', 'male']);
  // Only the female picture exists here, so `wanted` is undefined and `other` supplies the
  // address.
  expect(uriOf({ status: 'ready', female }, 'male')).toBe('female');
  expect([uriOf({ status: 'processing', female }, 'female'), uriOf(null, 'female')]).toEqual([undefined, undefined]);
});

test('an exercise without an image has no source, and a YouTube video has its preview image', () => {
  const uriOf = (more: object) =>
    buildExerciseSource({ id: 1, name: 'Plank', recordType: 'strength', ...more })?.source?.uri;
  // `buildSource` gives `source: null` for media that isn't ready, and `buildExerciseSource` turns
  // that into `undefined`, hence the first `?.` in `uriOf`.
  expect(uriOf({ media: { status: 'processing' } })).toBeUndefined();
  expect(uriOf({ videoType: 'youtube', videoUrl: 'abc' })).toContain('/abc/');
  expect(uriOf({ media: { status: 'ready', default: { thumbnailUrls: { sd: 'still' } } } })).toBe('still');
});
