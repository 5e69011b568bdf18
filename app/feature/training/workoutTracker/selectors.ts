import { createSelector } from '@reduxjs/toolkit';
import type { RootState } from '@/core/store/state';

type Id = number | string;

/** Returns a workout for its screens. While the user enters results, `edit` contains them. */
export const selectWorkout = createSelector(
  [
    ({ workout }: RootState, id: Id) => workout.data.byId[Number(id)],
    ({ workout }: RootState, id: Id) => workout.error[Number(id)],
    ({ workout }: RootState, id: Id) => (workout.progress[Number(id)] ?? 0) > 0,
    ({ workout }: RootState, id: Id) => workout.edit[Number(id)]?.structural,
  ],
  (data, error, progress, edit) => ({ data, error, progress, edit }),
);

export const selectEditableState = (id: Id, { workout }: RootState) => workout.edit[Number(id)];
export const selectEditWorkout = (id: Id) => (state: RootState) => selectEditableState(id, state)?.structural[0];
export const selectEditableWorkout = (id: Id) => (state: RootState) => selectEditableState(id, state)?.editable[0];

const autoFillOf = (id: Id, state: RootState) => selectEditableState(id, state)?.autofill;
export const selectIsAutoFillEnabled = (id: Id) => (state: RootState) => autoFillOf(id, state)?.isEnabled ?? false;
export const selectWorkoutPastStats =
  (id: Id) =>
  ({ workout }: RootState) =>
    workout.pastStats[Number(id)];
export const selectWorkoutWorkflow =
  (id: Id) =>
  ({ workout }: RootState) =>
    workout.workflow[Number(id)];
