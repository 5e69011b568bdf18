import { mergeMap } from 'rxjs';
import { getGroup } from '@/common/workouts/groups';
import { hasEnteredStats } from '@/common/workouts/stats';
import type { WorkoutExercise } from '@/common/workouts/types';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  addNewSetActionByIndex,
  addNewSuperSetAction,
  assignEditStat,
  replaceExerciseStats,
  resetAutoFillFocusingInput,
  savePastStats,
  setAutoFillState,
  setEditedExerciseAutofill,
  setFocusInputAutoFill,
  substituteExerciseAction,
  updateFromBuilderAction,
} from '@/feature/training/workoutTracker/actions';
import {
  blurInputAutoFill,
  clearAllInputAutoFill,
  disableAutoFill,
  enableAutoFill,
  fillEditStateWithPastStats,
  focusInputAutoFill,
} from '@/feature/training/workoutTracker/stats/actions';
import {
  changeField,
  copyStatToLast,
  copyToLaterSets,
  emptyAll,
  fill,
  fillFocused,
} from '@/feature/training/workoutTracker/stats/autoFill';
import { withoutTimePart } from '@/feature/training/workoutTracker/stats/inputValues';
import type { PastStats, StatInputValue, WorkoutEdit } from '@/feature/training/workoutTracker/types';

type Edited = {
  id: number;
  isOn: boolean;
  edit: WorkoutEdit;
  exercises: WorkoutExercise<StatInputValue>[];
  past?: Record<number, PastStats>;
};
type Creator<Payload> = {
  type: string;
  match: (action: any) => boolean;
  (...args: any[]): { type: string; payload: Payload };
};

/**
 * Creates an epic that updates an edited workout after an action. Does nothing if the user has already ended the edit.
 */
const answerEdit =
  <Payload extends { workoutId: number } | { id: number }>(
    asked: Creator<Payload>,
    answer: (edited: Edited, payload: Payload) => Action[],
  ): Epic =>
  (actions, { getState }) =>
    actions.pipe(
      ofType(asked),
      mergeMap(({ payload }) => {
        const id = 'id' in payload ? payload.id : payload.workoutId;
        const { edit: edits, pastStats } = getState().workout;
        const edit = edits[id];
        if (!edit?.editable[0]) return [];
        const { exercises = [] } = edit.editable[0];
        return answer({ id, isOn: edit.autofill?.isEnabled ?? false, edit, exercises, past: pastStats[id] }, payload);
      }),
    );

/** Like `answerEdit`, but only while auto-fill is on. */
const answerFilled = <Payload extends { workoutId: number } | { id: number }>(
  asked: Creator<Payload>,
  answer: (edited: Edited, payload: Payload) => Action[],
) => answerEdit(asked, (edited, payload: Payload) => (edited.isOn ? answer(edited, payload) : []));

/**
 * Fills all exercises when auto-fill is switched on. This includes those that the user edited when it was on before.
 */
const enableAutoFillEpic = answerEdit(enableAutoFill, ({ id, edit }) => [
  ...Object.keys(edit.autofill?.editedExericses ?? {}).map((index) =>
    setEditedExerciseAutofill(id, Number(index), false),
  ),
  setAutoFillState(id, true),
  clearAllInputAutoFill({ workoutId: id }),
  fillEditStateWithPastStats({ workoutId: id }),
]);

const disableAutoFillEpic = answerEdit(disableAutoFill, ({ id }) => [
  setAutoFillState(id, false),
  resetAutoFillFocusingInput(id),
  clearAllInputAutoFill({ workoutId: id }),
]);

const clearAllInputAutoFillEpic = answerEdit(clearAllInputAutoFill, ({ id, exercises }) => [
  replaceExerciseStats(id, emptyAll(exercises)),
]);

/**
 * Fills the exercises with the previous results. Skips the exercise with the focused input, because the user may be
 * typing there.
 */
const fillEditStateWithPastStatsEpic = answerEdit(fillEditStateWithPastStats, ({ id, edit, exercises, past }) => {
  const { editedExericses, focusingStat } = edit.autofill ?? {};
  const kept = focusingStat ? { ...editedExericses, [focusingStat.exerciseIndex]: true } : editedExericses;
  return past ? [replaceExerciseStats(id, fill(exercises, past, kept))] : [];
});

/**
 * Fills new sets with the values of the previous set. Then marks their exercises as edited, so that auto-fill skips
 * them. It would otherwise clear the new sets, because these have no previous results.
 */
const fillNewSets = ({ id, exercises, past }: Edited, indexes: number[]) => {
  const copied = indexes.filter((index) => (exercises[index]?.stats?.length ?? 0) > 1);
  const isFilled = (index: number) => past?.[exercises[index].def.id]?.stats;
  const stats = copied.map((index) => [index, copyStatToLast(exercises[index].stats ?? [])]);
  return [
    replaceExerciseStats(id, Object.fromEntries(stats)),
    ...copied.filter(isFilled).map((index) => setEditedExerciseAutofill(id, index, true)),
  ];
};

const addNewSetAutoFillEpic = answerFilled(addNewSetActionByIndex, (edited, { exerciseIndex }) =>
  fillNewSets(edited, [exerciseIndex]),
);

const addNewSuperSetAutoFillEpic = answerFilled(addNewSuperSetAction, (edited, { superSetID }) => {
  const isMember = ({ def }: WorkoutExercise<unknown>) =>
    getGroup(edited.edit.editable[0], def)?.superSetID === superSetID;
  return fillNewSets(
    edited,
    edited.exercises.flatMap((exercise, index) => (isMember(exercise) ? [index] : [])),
  );
});

/**
 * First restores the value of the input that had the focus before, because auto-fill has emptied it. Some platforms
 * report the new focus before they report that the old input has lost it.
 */
const focusInputAutoFillEpic = answerEdit(
  focusInputAutoFill,
  ({ id, edit, exercises }, { exerciseIndex, statIndex, statName, subStatName }) => {
    const field = { exerciseIndex, statIndex, statName };
    const changes = fillFocused(edit);
    const stats = changes[exerciseIndex] ?? exercises[exerciseIndex]?.stats;
    if (!stats?.[statIndex]) return [];
    const statValue = stats[statIndex][statName];
    const rest = subStatName && statValue ? withoutTimePart(statValue, subStatName) : null;
    return [
      setFocusInputAutoFill(id, { ...field, statValue }),
      replaceExerciseStats(id, { ...changes, [exerciseIndex]: changeField(stats, field, rest) }),
    ];
  },
);

const blurInputAutoFillEpic = answerEdit(blurInputAutoFill, ({ id, edit }, blurred) => {
  const focused = edit.autofill?.focusingStat;
  const isSame =
    focused?.exerciseIndex === blurred.exerciseIndex &&
    focused?.statIndex === blurred.statIndex &&
    focused?.statName === blurred.statName;
  return isSame ? [replaceExerciseStats(id, fillFocused(edit)), resetAutoFillFocusingInput(id)] : [];
});

const assignEditStatAutoFillEpic = answerFilled(assignEditStat, ({ id, exercises }, field) => {
  const { exerciseIndex } = field;
  const stats = exercises[exerciseIndex]?.stats;
  if (!stats?.[field.statIndex]) return [];
  return [
    resetAutoFillFocusingInput(id),
    setEditedExerciseAutofill(id, exerciseIndex, true),
    replaceExerciseStats(id, { [exerciseIndex]: copyToLaterSets(stats, field) }),
  ];
});

const savePastStatsAutoFillEpic = answerFilled(savePastStats, ({ id }) => [
  fillEditStateWithPastStats({ workoutId: id }),
]);

/** Fills the exercises again after the builder has changed them. Exercises with results keep them, and new ones are filled. */
const updateFromBuilderActionAutoFillEpic = answerFilled(updateFromBuilderAction, ({ id, exercises }) => [
  resetAutoFillFocusingInput(id),
  ...exercises.map((exercise, index) =>
    setEditedExerciseAutofill(id, index, hasEnteredStats({ exercises: [exercise] })),
  ),
  fillEditStateWithPastStats({ workoutId: id }),
]);

const substituteExerciseActionAutoFillEpic = answerFilled(substituteExerciseAction, ({ id }, { exerciseIndex }) => [
  setEditedExerciseAutofill(id, exerciseIndex, false),
]);

export const autoFillEpics = combineEpics(
  enableAutoFillEpic,
  disableAutoFillEpic,
  clearAllInputAutoFillEpic,
  fillEditStateWithPastStatsEpic,
  addNewSetAutoFillEpic,
  addNewSuperSetAutoFillEpic,
  focusInputAutoFillEpic,
  blurInputAutoFillEpic,
  assignEditStatAutoFillEpic,
  savePastStatsAutoFillEpic,
  updateFromBuilderActionAutoFillEpic,
  substituteExerciseActionAutoFillEpic,
);
