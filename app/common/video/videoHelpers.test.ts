import type { VideoMedia } from '@/common/video/types';
import {
  defineQuality,
  extractLoopVideoUri,
  extractVideoUri,
  isLoopingVideo,
  MOBILE_VIDEO_QUALITY,
} from '@/common/video/videoHelpers';

test('only who pays for data gets smaller videos, and only until they ask for better ones', () => {
  const { high, standard } = MOBILE_VIDEO_QUALITY;
  expect([undefined, standard, high].map((choice) => defineQuality(choice, { type: 'cellular' }))).toEqual([
    'sd',
    'sd',
    'hd',
  ]);
  expect([{ type: 'wifi' }, {}].map((connection) => defineQuality(standard, connection))).toEqual(['hd', 'hd']);
});

const exercise: VideoMedia = {
  status: 'ready',
  female: { videoUrl: { sd: 'her.sd', hd: 'her.hd' }, loopUrl: { sd: 'her.loop' } },
  default: { videoUrl: { sd: 'his.sd' } },
};

test.each<[string, VideoMedia | undefined, string | undefined, string | undefined]>([
  ['as the user wants it', exercise, 'female', 'her.hd'],
  ['in the size that there is', exercise, 'male', 'his.sd'],
  ['by the other person', { ...exercise, default: undefined }, 'male', 'her.hd'],
  ['without a person', { videoUrl: 'plain.mp4', type: 's3' }, 'male', 'plain.mp4'],
  ['of which the server doesn’t say that it is ready', { videoUrl: 'plain.mp4' }, undefined, 'plain.mp4'],
  ['on YouTube', { videoUrl: 'dQw4', videoType: 'youtube' }, undefined, 'dQw4'],
  ['that is not ready', { ...exercise, status: 'processing' }, 'female', undefined],
  ['of the kind "none"', { videoUrl: 'old.mp4', videoType: 'none' }, undefined, undefined],
  ['without an address', { videoUrl: '' }, undefined, undefined],
  ['that is missing', undefined, undefined, undefined],
])('the address of a video %s', (_which, media, sex, address) => {
  expect(extractVideoUri('hd', media, sex)).toBe(address);
});

test('a loop shows the person whom the user wants, or nobody', () => {
  expect(extractLoopVideoUri(exercise, 'female', 'hd')).toBe('her.loop');
  expect([isLoopingVideo(exercise, 'female'), isLoopingVideo(exercise, 'male'), isLoopingVideo()]).toEqual([
    true,
    false,
    false,
  ]);
});
