import { buildExerciseSounds, downloadVoices } from '@/common/workouts/exerciseSounds';
import type { ExerciseDef } from '@/common/workouts/types';
import { mediaFileCache } from '@/core/files/mediaFileCache';
import { openSound } from '@/platform/sound/sound';
import { system } from '@/platform/system/system';

jest.mock('@/platform/sound/sound', () => ({ openSound: jest.fn() }));

const opened: string[] = [];
beforeEach(() => {
  opened.length = 0;
  jest.mocked(openSound).mockImplementation((source: any) => {
    const name = String(source.testUri ?? source)
      .split('/')
      .pop()!;
    opened.push(name);
    const load = async () => {
      if (name === 'broken.mp3') throw new Error('broken');
    };
    return { load, release: jest.fn(), name } as any;
  });
});

const entry = (id: number, intervalTime?: number, audioUrl?: object) => ({
  def: { id, intervalTime, media: { audioUrl } } as ExerciseDef,
});
const nameOf = (sound: unknown) => (sound as { name: string } | null)?.name;

test('a workout has its cues, each duration once, and the names of its exercises', async () => {
  const entries = [entry(1, 30), entry(1, 30), entry(2, 75), entry(137, 120), entry(3, 90)];
  const files = ['file:///a.mp3', 'file:///b.mp3', 'file:///broken.mp3', 'file:///run.mp3'];
  const sounds = await buildExerciseSounds(entries, 'male', files);
  expect(Object.keys(sounds).filter((key) => /_\d/.test(key))).toEqual(['sec_30', 'min_2', 'sec_90']);
  expect([sounds[1], sounds[2], sounds[137], sounds[136]].map(nameOf)).toEqual([
    'a.mp3',
    undefined,
    'run.mp3',
    'male_136.mp3',
  ]);
  expect(['welcome.wav', 'alright.wav', 'shake.wav']).toContain(nameOf(sounds.welcome));
  expect(nameOf(sounds.position)).toBe('get_position.wav');
  expect(opened.filter((name) => name === 'for_30_secs.wav')).toHaveLength(1);
  expect(sounds.noConnection).toBeUndefined();
});

test.each([true, false])(
  'a name that can’t be fetched is missing, and the others are there (Android: %s)',
  async (isAndroid) => {
    jest.replaceProperty(system, 'isAndroid', isAndroid);
    const get = jest.spyOn(mediaFileCache, 'get').mockImplementation(async ({ uri }) => {
      if (uri === 'gone') throw new Error('gone');
      return `file:///${uri}`;
    });
    const invalidate = jest.spyOn(mediaFileCache, 'invalidate').mockResolvedValue();
    const entries = [entry(1, 30, { female: 'gone' }), entry(2), entry(3, 30, { female: 'her', male: 'his' })];
    const files = downloadVoices(entries, 'female');
    expect(get).toHaveBeenCalledTimes(isAndroid ? 1 : 2);
    expect(await files).toEqual([undefined, undefined, 'file:///her']);
    expect(invalidate).toHaveBeenCalledWith({ uri: 'gone' });
    jest.restoreAllMocks();
  },
);
