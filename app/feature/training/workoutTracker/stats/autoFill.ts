import { createStat } from '@/common/workouts/stats';
import type { WorkoutExercise, WorkoutSetStat } from '@/common/workouts/types';
import type { StatField } from '@/feature/training/workoutTracker/stats/types';
import type { PastStats, StatInputValue, WorkoutEdit } from '@/feature/training/workoutTracker/types';

type Stat = WorkoutSetStat<StatInputValue>;
type Exercise = WorkoutExercise<StatInputValue>;
/** The new sets of changed exercises. The key is the index of the exercise. */
type Changes = Record<number, Stat[]>;

/** Returns the set without its values. Keeps the server's id of the set. */
const emptySet = ({ id, setID }: Stat): Stat => ({ ...createStat(setID), ...(id !== undefined && { id }) });

const takeValues = (stat: Stat, { id, setID, ...values }: Stat): Stat => ({ ...emptySet(stat), ...values });

const changeEach = (exercises: Exercise[], change: (stats: Stat[], index: number) => Stat[] | undefined): Changes =>
  Object.fromEntries(
    exercises.flatMap(({ stats }, index) => {
      const changed = stats?.length && change(stats, index);
      return changed ? [[index, changed]] : [];
    }),
  );

export const emptyAll = (exercises: Exercise[]) => changeEach(exercises, (stats) => stats.map(emptySet));

/**
 * Fills each set with its previous values, or clears it if there are none. Skips exercises that the user has edited or whose
 * previous results aren't loaded yet.
 */
export const fill = (exercises: Exercise[], past: Record<number, PastStats>, edited: Record<number, boolean> = {}) =>
  changeEach(exercises, (stats, index) => {
    const entry = past[exercises[index].def.id];
    if (edited[index] || (entry && !entry.stats)) return undefined;
    return stats.map((stat) => {
      const before = entry?.stats?.find(({ setID }) => setID === stat.setID);
      return before ? takeValues(stat, before) : emptySet(stat);
    });
  });

/** Copies the values of the previous set to a new set. */
export const copyStatToLast = (stats: Stat[]) => {
  const [before, last] = stats.slice(-2);
  return last ? [...stats.slice(0, -1), takeValues(last, before)] : stats;
};

/** Copies the value of a set to all later sets. */
export const copyToLaterSets = (stats: Stat[], { statIndex, statName }: StatField) =>
  stats.map((stat, index) => (index > statIndex ? { ...stat, [statName]: stats[statIndex][statName] } : stat));

export const changeField = (stats: Stat[], { statIndex, statName }: StatField, value?: StatInputValue) =>
  stats.map((stat, index) => (index === statIndex ? { ...stat, [statName]: value } : stat));

const isPresent = (value?: StatInputValue) => value !== undefined && value !== null && value !== '' && value !== 0;

/** Restores the value of the focused input if the user hasn't typed anything. */
export const fillFocused = ({ editable: [workout], autofill }: WorkoutEdit): Changes => {
  const field = autofill?.focusingStat;
  if (!field || !isPresent(field.statValue)) return {};
  const stats = workout?.exercises?.[field.exerciseIndex]?.stats;
  if (!stats?.[field.statIndex]) return {};
  return { [field.exerciseIndex]: changeField(stats, field, field.statValue) };
};

/**
 * Returns the edited workout as if no input had the focus. Auto-fill empties the focused input, so its value is
 * restored here.
 */
export const withoutFocus = (edit: WorkoutEdit): WorkoutEdit => {
  if (!edit.autofill?.focusingStat) return edit;
  const changes = fillFocused(edit);
  const { focusingStat, ...autofill } = edit.autofill;
  const editable = edit.editable.map((workout) => ({
    ...workout,
    exercises: workout.exercises?.map((exercise, index) =>
      changes[index] ? { ...exercise, stats: changes[index] } : exercise,
    ),
  }));
  return { ...edit, editable, autofill };
};
