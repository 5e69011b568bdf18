import { FetchCount } from '@/common/programs/types';
import { mapEntries } from '@/core/persistence/mapEntries';
import { pickIds } from '@/core/persistence/pickIds';
import type { SlicePersistence } from '@/core/persistence/types';
import type { TrainingPlansState } from '@/feature/training/programs/phases/types';

/** How many phases keep their workouts after a restart. The last loaded ones are stored. */
const KEPT_PLANS = 10;

export const planWorkoutsPersist: SlicePersistence = {
  copy: 'late',
  transforms: [
    { branches: ['allIds'], onPersist: (allIds) => allIds.slice(-KEPT_PLANS) },
    {
      branches: ['byId'],
      // Leave out the status of the request, because a pending request doesn't survive a restart.
      onPersist: (byId, _, { allIds }) =>
        mapEntries(pickIds<any>(byId, allIds.slice(-KEPT_PLANS)), ({ status, data, ...plan }) => ({
          ...plan,
          data: data?.slice(0, FetchCount.Initial),
        })),
    },
  ],
  migrations: {
    12: (stored) => {
      if (stored.allIds) return stored;
      const ids = Object.keys(stored).filter((key) => Number.isInteger(Number(key)));
      return { byId: pickIds(stored, ids), allIds: ids.map(Number) };
    },
  },
};

/** Converts the stored filters of earlier versions of the app, which had them in a nested object. */
export const planWorkoutsFiltersPersist: SlicePersistence = {
  migrations: {
    6: ({ planWorkoutsFilters, ...filters }) =>
      mapEntries<any, object>(planWorkoutsFilters ?? filters, (filter) => ({
        equipments: filter?.equipments ?? [],
        duration: filter?.duration ?? null,
        sort: filter?.sort ?? 'name',
      })),
  },
};

/** Loading states and open dialogs aren't stored, because they don't survive a restart. */
export const trainingPlansPersist: SlicePersistence<TrainingPlansState> = {
  blacklist: ['isLoading', 'bottomInProgress', 'selectedPlanType', 'showPushBackDialog'],
};
