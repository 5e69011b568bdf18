/*
 * Covers how the quality of a video is chosen and how its address is then found. The connection
 * and the user's choice decide the quality. The address also depends on the preferred person and
 * the video's status. The address and loop tests share `exercise`, so a change to it affects both.
 */
import type { VideoMedia } from '@/common/video/types';
import {
  defineQuality,
  extractLoopVideoUri,
  extractVideoUri,
  isLoopingVideo,
  MOBILE_VIDEO_QUALITY,
} from '@/common/video/videoHelpers';

test('uses smaller videos only on mobile data, unless the user has selected high quality', () => {
  const { high, standard } = MOBILE_VIDEO_QUALITY;
  expect([undefined, standard, high].map((choice) => defineQuality(choice, { type: 'cellular' }))).toEqual([
    'sd',
    'sd',
    'hd',
  ]);
  // A connection without a type doesn't count as mobile data, so even `standard` gives "hd".
  expect([{ type: 'wifi' }, {}].map((connection) => defineQuality(standard, connection))).toEqual(['hd', 'hd']);
});

/**
 * `default` has neither an "hd" address nor a loop, and the fallback cases below rely on that.
 */
const exercise: VideoMedia = {
  status: 'ready',
  female: { videoUrl: { sd: 'her.sd', hd: 'her.hd' }, loopUrl: { sd: 'her.loop' } },
  default: { videoUrl: { sd: 'his.sd' } },
};

// A status of "processing" hides addresses that exist, while a missing status doesn't.
test.each<[string, VideoMedia | undefined, string | undefined, string | undefined]>([
  ['with the preferred person', exercise, 'female', 'her.hd'],
  ['in the only available size', exercise, 'male', 'his.sd'],
  ['with the other person', { ...exercise, default: undefined }, 'male', 'her.hd'],
  ['without a person', { videoUrl: 'plain.mp4', type: 's3' }, 'male', 'plain.mp4'],
  ['without a status', { videoUrl: 'plain.mp4' }, undefined, 'plain.mp4'],
  ['on YouTube', { videoUrl: 'dQw4', videoType: 'youtube' }, undefined, 'dQw4'],
  ['that is not ready', { ...exercise, status: 'processing' }, 'female', undefined],
  ['of type "none"', { videoUrl: 'old.mp4', videoType: 'none' }, undefined, undefined],
  ['without an address', { videoUrl: '' }, undefined, undefined],
  ['that is missing', undefined, undefined, undefined],
])('the address of a video %s', (_which, media, sex, address) => {
  expect(extractVideoUri('hd', media, sex)).toBe(address);
});

test('a loop shows only the person whom the user prefers', () => {
  expect(extractLoopVideoUri(exercise, 'female', 'hd')).toBe('her.loop');
  // A loop doesn't fall back to the other person: "male" gives false although `female` has a loop.
  expect([isLoopingVideo(exercise, 'female'), isLoopingVideo(exercise, 'male'), isLoopingVideo()]).toEqual([
    true,
    false,
    false,
  ]);
});
