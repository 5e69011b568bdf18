/*
 * Checks the verdict on a selected video's length and resolution, with a maximum of 300 seconds.
 */
import { checkVideoLimits } from '@/common/video/videoFiles';

jest.mock('@/platform/video/stillOf', () => ({ stillOf: jest.fn() }));

const file = { uri: 'file:///a.mp4', path: '/a.mp4' };
const size = { width: 1080, height: 1920 };

// One second over the maximum is tolerated: 300.4 passes, but 302 exceeds 301. A shorter side of
// 360 is below the minimum of 480, yet the video stays supported.
test.each([
  ['of the maximum length', { ...size, duration: 300.4 }, { supported: true, lowPixelVideo: false }],
  [
    'that is too long',
    { ...size, duration: 302 },
    { supported: false, message: { text: expect.stringContaining('5 min') } },
  ],
  ['with a low resolution', { width: 640, height: 360, duration: 9 }, { supported: true, lowPixelVideo: true }],
  [
    'that can’t be read',
    { width: 0, height: 0, duration: 0 },
    { supported: false, message: { title: expect.any(String) } },
  ],
])('checks a selected video %s', (_which, info, verdict) => {
  expect(checkVideoLimits({ ...file, ...info }, 300)).toMatchObject(verdict);
});
