/*
 * Runs the loading of workout sounds against a fake player and fake voice files, so that the
 * result can be compared as plain strings. The fake `openSound` hands its source back with the
 * sound, where `sourceOf` reads it, and also records it in `opened`. `beforeEach` empties that
 * list and sets this fake again, because the second test replaces it with one that counts open
 * players. The last test fakes the file cache instead and checks the downloads.
 */
import { buildExerciseSounds, downloadVoices } from '@/common/workouts/exerciseSounds';
import type { ExerciseDef } from '@/common/workouts/types';
import { mediaFileCache } from '@/core/files/mediaFileCache';
import { openSound } from '@/platform/sound/sound';
import { system } from '@/platform/system/system';

jest.mock('@/platform/sound/sound', () => ({ openSound: jest.fn() }));
jest.mock('@/common/workouts/voiceFiles', () => {
  const cues = { getIntoPosition: 'Get into position', noConnection: 'No connection', 136: 'Walking', 137: 'Running' };
  const durations = { sec: { 30: '30 seconds', 90: '90 seconds' }, min: { 2: '2 minutes' } };
  return { VOICE_FILES: { male: { ...cues, ...durations, welcome: ['Hi', 'Hello'], finish: ['Bye'] }, empty: '' } };
});

const opened: string[] = [];
beforeEach(() => {
  opened.length = 0;
  jest.mocked(openSound).mockImplementation((source: any) => {
    opened.push(source);
    const load = async () => {
      if (source.includes('broken')) throw new Error('broken');
    };
    return { load, release: jest.fn(), source } as any;
  });
});

const entry = (id: number, intervalTime?: number, audioUrl?: object) => ({
  def: { id, intervalTime, media: { audioUrl } } as ExerciseDef,
});
const sourceOf = (sound: unknown) => (sound as { source: string } | null)?.source;

test('a workout gets its cues, each duration once, and the names of its exercises', async () => {
  // 75 isn't above the limit of 90, so its key would be sec_75, which has no clip and is left out.
  // 120 is above it and becomes 120 / 60 = 2, so min_2.
  const entries = [entry(1, 30), entry(1, 30), entry(2, 75), entry(137, 120), entry(3, 90)];
  // Files belong to entries by index. Exercise 1 occurs twice and keeps its first file, a.mp3. The
  // broken file leaves `null` for exercise 2, and the file for 137 replaces the built-in
  // "Running".
  const files = ['file:///a.mp3', 'file:///b.mp3', 'file:///broken.mp3', 'file:///run.mp3'];
  const { welcome, ...sounds } = await buildExerciseSounds(entries, 'male', files);
  expect(['Hi', 'Hello']).toContain(sourceOf(welcome));
  expect(Object.fromEntries(Object.entries(sounds).map(([key, sound]) => [key, sourceOf(sound)]))).toEqual({
    ...{ position: 'Get into position', finish: 'Bye', empty: '' },
    ...{ sec_30: '30 seconds', sec_90: '90 seconds', min_2: '2 minutes' },
    ...{ 1: 'file:///a.mp3', 2: undefined, 136: 'Walking', 137: 'file:///run.mp3' },
  });
  expect(opened.filter((source) => source === '30 seconds')).toHaveLength(1);
});

test('loading the sounds of a long workout uses at most half of the forty players of a phone', async () => {
  let open = 0;
  let most = 0;
  jest.mocked(openSound).mockImplementation(() => {
    open += 1;
    most = Math.max(most, open);
    const release = () => {
      open -= 1;
    };
    // Waiting for `setImmediate` keeps a sound open until the rest of its batch is open too, so
    // `most` sees the overlap.
    return { load: () => new Promise((resolve) => setImmediate(resolve)), release } as any;
  });
  const ids = Array.from({ length: 60 }, (_, index) => index + 1);
  const names = ids.map((id) => `file:///${id}.mp3`);
  const sounds = await buildExerciseSounds(
    ids.map((id) => entry(id, 30)),
    'male',
    names,
  );
  expect(Object.keys(sounds).length).toBeGreaterThan(60);
  // Names and fixed sounds load side by side in batches of at most ten, hence 10 + 10 = 20.
  expect([open, most <= 20]).toEqual([0, true]);
});

test.each([true, false])("if a name can't be fetched, the others are still loaded (Android: %s)", async (isAndroid) => {
  jest.replaceProperty(system, 'isAndroid', isAndroid);
  const get = jest.spyOn(mediaFileCache, 'get').mockImplementation(async ({ uri }) => {
    if (uri === 'gone') throw new Error('gone');
    return `file:///${uri}`;
  });
  const invalidate = jest.spyOn(mediaFileCache, 'invalidate').mockResolvedValue();
  const entries = [entry(1, 30, { female: 'gone' }), entry(2), entry(3, 30, { female: 'her', male: 'his' })];
  const files = downloadVoices(entries, 'female');
  // Nothing has been awaited yet: Android is still at exercise 1, while `Promise.all` has already
  // asked for 1 and 3. Exercise 2 has no address and doesn't reach the cache.
  expect(get).toHaveBeenCalledTimes(isAndroid ? 1 : 2);
  expect(await files).toEqual([undefined, undefined, 'file:///her']);
  expect(invalidate).toHaveBeenCalledWith({ uri: 'gone' });
  jest.restoreAllMocks();
});
