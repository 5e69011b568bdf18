import { createStat } from '@/common/workouts/stats';
import type { WorkoutExercise, WorkoutSetStat } from '@/common/workouts/types';
import type { StatField } from '@/feature/training/workoutTracker/stats/types';
import type { PastStats, StatInputValue, WorkoutEdit } from '@/feature/training/workoutTracker/types';

type Stat = WorkoutSetStat<StatInputValue>;
type Exercise = WorkoutExercise<StatInputValue>;
/** New sets of the exercises that change, by the exercises' places. */
type Changes = Record<number, Stat[]>;

/** The set as such. Its id is the server's name for it, and stays when its values go. */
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
 * Gives each set the values that it had the time before, and none where it had none. Exercises that the user has typed
 * into stay as they are, and so do those whose past isn't known yet.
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

/** A new set begins with the values of the one before it. */
export const copyStatToLast = (stats: Stat[]) => {
  const [before, last] = stats.slice(-2);
  return last ? [...stats.slice(0, -1), takeValues(last, before)] : stats;
};

/** What is typed into one set is expected of those after it too. */
export const copyToLaterSets = (stats: Stat[], { statIndex, statName }: StatField) =>
  stats.map((stat, index) => (index > statIndex ? { ...stat, [statName]: stats[statIndex][statName] } : stat));

export const changeField = (stats: Stat[], { statIndex, statName }: StatField, value?: StatInputValue) =>
  stats.map((stat, index) => (index === statIndex ? { ...stat, [statName]: value } : stat));

const isPresent = (value?: StatInputValue) => value !== undefined && value !== null && value !== '' && value !== 0;

/** Puts back what the focus has taken out of a field into which nothing was typed. */
export const fillFocused = ({ editable: [workout], autofill }: WorkoutEdit): Changes => {
  const field = autofill?.focusingStat;
  if (!field || !isPresent(field.statValue)) return {};
  const stats = workout?.exercises?.[field.exerciseIndex]?.stats;
  if (!stats?.[field.statIndex]) return {};
  return { [field.exerciseIndex]: changeField(stats, field, field.statValue) };
};

/** The edit as it is when no field has the focus. */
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
