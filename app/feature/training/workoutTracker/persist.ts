import { mapEntries } from '@/core/persistence/mapEntries';
import { pickIds } from '@/core/persistence/pickIds';
import type { SlicePersistence, StoredSlice } from '@/core/persistence/types';
import { normalizeStats } from '@/feature/training/workoutTracker/pastStats';
import { withoutFocus } from '@/feature/training/workoutTracker/stats/autoFill';
import type { WorkoutEdit } from '@/feature/training/workoutTracker/types';

/** How many of the last loaded daily workouts are stored. */
const KEPT_WORKOUTS = 30;

const changePresent = (record: StoredSlice = {}, change: (value: any) => unknown) =>
  Object.fromEntries(
    Object.entries(record)
      .filter(([, value]) => value !== null)
      .map(([id, value]) => [id, change(value)]),
  );

const toTable = (workouts?: StoredSlice) => {
  const byId = changePresent(workouts, (workout) => workout);
  return {
    byId,
    allIds: Object.keys(byId)
      .map(Number)
      .sort((a, b) => a - b),
  };
};

/** Stores the daily workouts that were loaded last, and the results that the user hasn't saved yet. */
export const persist: SlicePersistence = {
  blacklist: ['credit', 'progress'],
  transforms: [
    {
      branches: ['data'],
      // Also keep the data of workouts that are being edited, even if they were loaded long ago.
      onPersist: ({ byId, allIds }, _, { edit }) => {
        const last = allIds.slice(-KEPT_WORKOUTS);
        return { byId: pickIds(byId, [...last, ...Object.keys(edit)]), allIds: last };
      },
    },
    { branches: ['edit'], onPersist: (edit) => mapEntries<WorkoutEdit, WorkoutEdit>(edit, withoutFocus) },
    {
      branches: ['pastStats'],
      // Past results that were still loading are loaded again after the restart.
      onPersist: (pastStats) =>
        mapEntries<StoredSlice, StoredSlice>(pastStats, (exercises) =>
          Object.fromEntries(Object.entries(exercises).filter(([, { fetching }]) => !fetching)),
        ),
    },
  ],
  migrations: {
    2: ({ edit, pastStats, ...stored }) => ({
      ...stored,
      edit: changePresent(edit, (workouts) => ({ structural: workouts, editable: workouts })),
      pastStats: changePresent(pastStats, normalizeStats),
    }),
    4: (stored) => ({ ...stored, data: toTable(stored.data) }),
    9: (stored) => (stored.data?.byId && stored.data.allIds ? stored : { ...stored, data: toTable(stored.data) }),
    11: (stored) => ({
      ...stored,
      edit: changePresent(stored.edit, (edit) =>
        edit.autofill ? { ...edit, autofill: { editedExericses: {}, ...edit.autofill } } : edit,
      ),
    }),
  },
};
