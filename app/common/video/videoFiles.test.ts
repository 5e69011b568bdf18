import { checkVideoLimits } from '@/common/video/videoFiles';

jest.mock('@/platform/video/stillOf', () => ({ stillOf: jest.fn() }));

const file = { uri: 'file:///a.mp4', path: '/a.mp4' };
const size = { width: 1080, height: 1920 };

test.each([
  ['of the full length', { ...size, duration: 300.4 }, { supported: true, lowPixelVideo: false }],
  [
    'longer than that',
    { ...size, duration: 302 },
    { supported: false, message: { text: expect.stringContaining('5 min') } },
  ],
  ['with few pixels', { width: 640, height: 360, duration: 9 }, { supported: true, lowPixelVideo: true }],
  ['that is none', { width: 0, height: 0, duration: 0 }, { supported: false, message: { title: expect.any(String) } }],
])('a picked video %s', (_which, info, verdict) => {
  expect(checkVideoLimits({ ...file, ...info }, 300)).toMatchObject(verdict);
});
