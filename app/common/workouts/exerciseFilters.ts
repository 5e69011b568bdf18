import { buildEquipment } from '@/common/workouts/equipment';
import { LEVELS, MECHANICS, SORT_BY, SOURCES } from '@/common/workouts/exerciseTags';
import { buildMovement } from '@/common/workouts/movements';
import { buildMuscle } from '@/common/workouts/muscles';
import type { Option, OptionGroup } from '@/common/workouts/options';
import { FILTERS, type Filter, RECORD_TYPES } from '@/common/workouts/types';

/*
 * The filters of the exercise library, and the tags that trainers can give an exercise. With `isZarvo`, the lists are those of
 * the Zarvo franchise.
 */

export const buildSource = (isZarvo: boolean): Option[] => [
  { value: SOURCES.CUSTOM, label: 'Custom Exercises' },
  { value: SOURCES.SYSTEM, label: isZarvo ? 'Zarvo' : 'Quillmoor' },
];

export const buildMechanics = (): Option[] => [
  { value: MECHANICS.COMPOUND, label: 'Compound' },
  { value: MECHANICS.ISOLATION, label: 'Isolation' },
];

export const buildLevel = (isZarvo: boolean): Option[] =>
  isZarvo
    ? [
        { value: LEVELS.STABILITY, label: 'Stability' },
        { value: LEVELS.STRENGTH, label: 'Strength' },
        { value: LEVELS.POWER, label: 'Power' },
      ]
    : [
        { value: LEVELS.BEGINNER, label: 'Beginner' },
        { value: LEVELS.INTERMEDIATE, label: 'Intermediate' },
        { value: LEVELS.ADVANCED, label: 'Advanced' },
      ];

/** The options for each filter, in the order in which they are shown. */
export type OptionGroups = Partial<Record<Filter, OptionGroup>>;

/** The filters of the exercise library. Each allows several options. */
export const buildFiltersConfig = (isZarvo: boolean): OptionGroups => ({
  [FILTERS.SOURCE]: { title: 'Library', value: buildSource(isZarvo) },
  ...(!isZarvo && { [FILTERS.MAIN_MUSCLE]: { title: 'Main Muscle', value: buildMuscle() } }),
  [FILTERS.EQUIPMENT]: { title: 'Equipment', value: buildEquipment(isZarvo) },
  [FILTERS.MOVEMENT]: { title: 'Movement', value: buildMovement(isZarvo) },
  ...(!isZarvo && { [FILTERS.MECHANICS]: { title: 'Mechanics', value: buildMechanics() } }),
  [FILTERS.LEVEL]: { title: 'Level', value: buildLevel(isZarvo) },
});

/** The tags that trainers can give their own exercises. */
export const tags = (isZarvo: boolean): OptionGroups => {
  const equipment = { title: 'Equipment', value: buildEquipment(isZarvo) };
  const movement = { title: 'Movement', value: buildMovement(isZarvo) };
  const level = { title: 'Level', value: buildLevel(isZarvo), singleChoice: true };
  if (isZarvo) return { level, equipment, movement };
  return {
    mainMuscle: { title: 'Main muscles worked', value: buildMuscle() },
    equipment,
    movement,
    mechanics: { title: 'Mechanics', value: buildMechanics(), singleChoice: true },
    level,
  };
};

export const sortBy: OptionGroup = {
  title: 'Sort By',
  singleChoice: true,
  value: [
    { value: SORT_BY.NAME, label: 'Name' },
    { value: SORT_BY.DATE, label: 'Date Added' },
  ],
};

/** The options for what is recorded for each set of an exercise. */
export const recordTypes: OptionGroup = {
  title: 'Type',
  singleChoice: true,
  value: [
    { value: RECORD_TYPES.GENERAL, label: 'General (Display Only, e.g. Stretches)' },
    { value: RECORD_TYPES.ENDURANCE, label: 'Endurance (Reps, e.g. Burpees)' },
    { value: RECORD_TYPES.STRENGTH, label: 'Strength (Reps x Weights, e.g. Squats)' },
    { value: RECORD_TYPES.CARDIO, label: 'Cardio (e.g. Running)' },
    { value: RECORD_TYPES.TIMED_LONGER_BETTER, label: 'Timed (Longer Better, e.g. Planks)' },
    { value: RECORD_TYPES.TIMED_FASTER_BETTER, label: 'Timed (Faster Better, e.g. Sprints)' },
    { value: RECORD_TYPES.TIMED_STRENGTH, label: 'Timed Strength (Seconds x Weights)' },
  ],
};

/** The options for the duration of a workout, in minutes. The last option includes everything longer. */
const duration: Option[] = [
  ...[5, 10, 15, 20, 25, 30, 35, 40, 45, 50].map((minutes) => ({ value: `${minutes}`, label: `${minutes} minutes` })),
  { value: '60', label: '1 hour' },
  { value: '999', label: '1h+' },
];

/** The filters for the workouts of an on-demand program. */
export const onDemandFiters = (isZarvo: boolean): Partial<Record<Filter, Option[]>> => ({
  sort: [
    { value: 'name', label: 'Name' },
    { value: 'lastModified', label: 'Last modified' },
  ],
  equipment: buildEquipment(isZarvo),
  duration,
});
