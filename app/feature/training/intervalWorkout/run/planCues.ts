import { getDurationKey } from '@/common/workouts/exerciseSounds';
import type { ExerciseDef } from '@/common/workouts/types';
import { getTotal, isRest } from '@/feature/training/intervalWorkout/run/runItems';
import type { RunItem } from '@/feature/training/intervalWorkout/types';

/** A part of an announcement: the key of an audio clip, or an exercise whose name is spoken. */
export type Said = string | Pick<ExerciseDef, 'id' | 'name'>;
export type Cue = { at: number; says: Said[] };

export const WELCOME: Said[] = ['welcome', 'willStart'];

/** The minimum duration of an exercise, in seconds, for an announcement in the middle. */
const WITH_HALF = 30;
/** The minimum duration of an exercise, in seconds, for an announcement ten seconds before the end. */
const WITH_LAST_TEN = 20;
/** The minimum duration of an exercise, in seconds, for an encouragement in its last quarter. */
const WITH_CHEER = 60;
/** The minimum duration of a rest, in seconds, for the announcement "get ready" before its end. */
const WITH_POSITION = 15;

const sayRest = (def: ExerciseDef, startsAt: number, length: number): Cue[] => [
  { at: startsAt, says: ['rest', getDurationKey(def)] },
  ...(length >= WITH_POSITION ? [{ at: startsAt + length - 5, says: ['getReady', 'position'] }] : []),
];

const sayExercise = (def: ExerciseDef, startsAt: number, length: number, opening: Said[]): Cue[] => {
  const side = def.side && `${def.side}Side`;
  return [
    {
      at: startsAt,
      says: [...opening, def, ...(side ? [side] : []), getDurationKey(def), ...(startsAt ? [] : ['letsGo'])],
    },
    ...(length >= WITH_HALF ? [{ at: startsAt + Math.floor(length / 2), says: ['half'] }] : []),
    ...(length >= WITH_CHEER ? [{ at: startsAt + Math.floor(length * 0.75), says: ['youCanDo'] }] : []),
    ...(length >= WITH_LAST_TEN ? [{ at: startsAt + length - 10, says: ['tenSecondsLeft'] }] : []),
  ];
};

/** Returns all announcements of an interval workout. Each of them has the second at which it starts. */
export const planCues = (items: readonly RunItem[]): Cue[] => {
  const lastExercise = items.findLast((item) => item.def && !isRest(item));
  const getOpening = (item: RunItem, previous?: RunItem): Said[] => {
    if (!previous) return ['firstUp'];
    const isOtherSide = item.def?.side && previous.def?.id === item.def.id && previous.def.side !== item.def.side;
    if (isOtherSide) return ['switchSides'];
    return item === lastExercise ? ['lastExercise'] : [];
  };
  const cues = items.flatMap((item, index) => {
    const { def, startsAt } = item;
    if (!def) return [];
    const length = def.intervalTime ?? 0;
    return isRest(item)
      ? sayRest(def, startsAt, length)
      : sayExercise(def, startsAt, length, getOpening(item, items[index - 1]));
  });
  return [...cues, { at: getTotal(items), says: ['youDone', 'finish'] }];
};
