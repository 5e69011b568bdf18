import type { ExerciseDef, WorkoutExercise } from '@/common/workouts/types';
import { VOICE_FILES } from '@/common/workouts/voiceFiles';
import { mediaFileCache } from '@/core/files/mediaFileCache';
import { reach } from '@/core/server/reach';
import { openSound } from '@/platform/sound/sound';
import type { Sound, SoundSource } from '@/platform/sound/types';
import { system } from '@/platform/system/system';

export type Voice = 'female' | 'male';
/** The sounds by cue, exercise id or duration, such as "sec_30". `null` if a sound can't be played. */
export type ExerciseSounds = Record<string, Sound | null>;
type Entry = Pick<WorkoutExercise, 'def'>;

/** Loads a sound. Rejects if it can't be played. */
export const createSoundPromise = async (source: SoundSource) => {
  const sound = openSound(source);
  try {
    await sound.load();
    return sound;
  } catch (failure) {
    sound.release();
    throw failure;
  }
};

const LONGEST_IN_SECONDS = 90;
/** The length of an exercise as the voice announces it: in seconds, or in minutes if it is long. */
const getDuration = ({ intervalTime = 0 }: ExerciseDef): { unit: 'sec' | 'min'; duration: number } =>
  intervalTime > LONGEST_IN_SECONDS
    ? { unit: 'min', duration: intervalTime / 60 }
    : { unit: 'sec', duration: intervalTime };

/** The key of the sound that announces the length of an exercise. Not every length has a sound. */
export const getDurationKey = (def: ExerciseDef) => {
  const { unit, duration } = getDuration(def);
  return `${unit}_${duration}`;
};

const fetchVoice = async ({ def }: Entry, voice: Voice) => {
  const uri = def.media?.audioUrl?.[voice];
  if (!uri) return undefined;
  try {
    return await mediaFileCache.get({ uri });
  } catch {
    await mediaFileCache.invalidate({ uri });
    return undefined;
  }
};

/** Downloads the recordings of the exercises' names. Returns their paths on the device, in the order of the exercises. */
export const downloadVoices = async (entries: readonly Entry[], voice: Voice) => {
  if (!system.isAndroid) return Promise.all(entries.map((entry) => fetchVoice(entry, voice)));
  // Download the recordings one after the other, because Android can only download one at a time.
  const files: (string | undefined)[] = [];
  for (const entry of entries) files.push(await fetchVoice(entry, voice));
  return files;
};

const draw = <Item>(items: Item[]) => items[Math.floor(Math.random() * items.length)];

/** Load only this many sounds at once: a phone has a limited number of players, and a long workout has more sounds. */
const AT_ONCE = 10;

const load = async (sources: Record<string, SoundSource>): Promise<ExerciseSounds> => {
  const sounds: ExerciseSounds = {};
  const waiting = Object.entries(sources);
  while (waiting.length) {
    const loads = waiting.splice(0, AT_ONCE).map(async ([key, source]) => {
      sounds[key] = await createSoundPromise(source).catch(() => null);
      sounds[key]?.release();
    });
    await Promise.all(loads);
  }
  return sounds;
};

/** Loads only the sounds for the exercises' names. `files` is the result of `downloadVoices`. */
export const buildNameSounds = (entries: readonly Entry[], files: readonly (string | undefined)[]) => {
  const sources: Record<string, SoundSource> = {};
  entries.forEach(({ def }, index) => {
    const file = files[index];
    if (file) sources[def.id] ??= reach(file);
  });
  return load(sources);
};

/** Loads all sounds of a timed workout. */
export const buildExerciseSounds = async (
  entries: readonly Entry[],
  voice: Voice,
  files: readonly (string | undefined)[],
): Promise<ExerciseSounds> => {
  const { welcome, finish, getIntoPosition, noConnection, sec, min, ...cues } = VOICE_FILES[voice];
  const durations: Record<string, SoundSource> = {};
  for (const { def } of entries) {
    const { unit, duration } = getDuration(def);
    const clip = { sec, min }[unit][duration];
    if (clip !== undefined) durations[getDurationKey(def)] = clip;
  }
  const [fixed, names] = await Promise.all([
    load({
      ...cues,
      ...durations,
      welcome: draw(welcome),
      finish: draw(finish),
      position: getIntoPosition,
      empty: VOICE_FILES.empty,
    }),
    buildNameSounds(entries, files),
  ]);
  return { ...fixed, ...names };
};
