import { pickIds } from '@/core/persistence/pickIds';
import type { SlicePersistence } from '@/core/persistence/types';
import type { WorkoutDefState } from '@/feature/training/workoutDef/types';

/** How many workout templates are stored. Those that were loaded last are kept. */
const KEPT_DEFINITIONS = 30;

/** Stores the workout templates that were loaded last, so that they are available after a restart. */
export const persist: SlicePersistence<WorkoutDefState> = {
  blacklist: ['progress'],
  transforms: [
    { branches: ['dataIds'], onPersist: (dataIds) => dataIds.slice(-KEPT_DEFINITIONS) },
    { branches: ['data'], onPersist: (data, _, { dataIds }) => pickIds(data, dataIds.slice(-KEPT_DEFINITIONS)) },
  ],
  migrations: {
    12: (stored) => ({ dataIds: Object.keys(stored.data ?? {}).map(Number), ...stored }),
  },
};
