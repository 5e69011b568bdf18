/*
 * Connects one input of a set to the store. The stored value is turned into text by `read`, and
 * typed text goes through `write` into a dispatched change, which comes back as the next `value`.
 * The two must stay each other's counterpart, or an input would show something else than was
 * typed.
 */
import { useDispatch } from 'react-redux';
import { roundToHundredths } from '@/common/units/rounding';
import * as Units from '@/common/units/units';
import { useAppSelector } from '@/core/store/select';
import { assignEditStat } from '@/feature/training/workoutTracker/actions';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';
import type { StatColumn } from '@/feature/training/workoutTracker/components/edit/statColumns';
import { useExercise } from '@/feature/training/workoutTracker/components/edit/useExercise';
import { selectEditableWorkout, selectIsAutoFillEnabled } from '@/feature/training/workoutTracker/selectors';
import { blurInputAutoFill, focusInputAutoFill } from '@/feature/training/workoutTracker/stats/actions';
import {
  convertCardioDistance,
  parseDistance,
  parseTimeStat,
  splitTime,
} from '@/feature/training/workoutTracker/stats/inputValues';
import type { StatInputValue } from '@/feature/training/workoutTracker/types';

/**
 * Returns the text of an input. Text is shown as the user typed it. Numbers are rounded, because previous results may have been
 * converted to other units.
 */
const toText = (value?: StatInputValue) =>
  typeof value === 'number' ? String(roundToHundredths(value)) : (value ?? '');

/** Returns the text of an input, and the callback that stores a change. */
export const useStatInput = (row: EditListRow, { name, part, isWithoutHours }: StatColumn) => {
  const { workoutId, exerciseIndex, setIndex } = row;
  const dispatch = useDispatch();
  const value = useAppSelector(
    (state) => selectEditableWorkout(workoutId)(state)?.exercises?.[exerciseIndex]?.stats?.[setIndex]?.[name],
  );
  const isFilled = useAppSelector(selectIsAutoFillEnabled(workoutId));
  const { unitDistance } = useAppSelector(Units.units);
  // Needed for the distance conversion in both directions. It is 0 while the exercise isn't found.
  const exerciseID = useExercise(row)?.def.id ?? 0;

  const read = () => {
    if (part) return splitTime(value, isWithoutHours)[part];
    return toText(name === 'distance' ? convertCardioDistance(exerciseID, value, unitDistance) : value);
  };
  const write = (text: string) => {
    // The hours, minutes and seconds share one stored time. Typing 30 for the seconds splits that
    // time, replaces its `s` and parses all parts together, so the other parts are kept.
    // `isWithoutHours` must be the same as in `read`, so that the parts are split alike.
    if (part) return parseTimeStat({ ...splitTime(value, isWithoutHours), [part]: text });
    return name === 'distance' ? parseDistance(exerciseID, text, unitDistance) : text;
  };
  // Returns a handler rather than dispatching at once. `part` tells apart the inputs that share
  // the name `time`.
  const createHandler = (action: typeof focusInputAutoFill | typeof blurInputAutoFill) => () =>
    dispatch(action(workoutId, exerciseIndex, setIndex, name, part));
  // While auto-fill is off, the result has no focus callbacks at all, so focusing an input
  // dispatches nothing from here.
  return {
    value: read(),
    onChange: (text: string) => dispatch(assignEditStat(workoutId, exerciseIndex, setIndex, name, write(text))),
    ...(isFilled && { onFocus: createHandler(focusInputAutoFill), onBlur: createHandler(blurInputAutoFill) }),
  };
};
