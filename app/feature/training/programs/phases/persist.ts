import { FetchCount } from '@/common/programs/types';
import { mapEntries } from '@/core/persistence/mapEntries';
import { pickIds } from '@/core/persistence/pickIds';
import type { SlicePersistence } from '@/core/persistence/types';
import type { TrainingPlansState } from '@/feature/training/programs/phases/types';

/** How many of the plans fetched last are kept. */
const KEPT_PLANS = 10;

export const planWorkoutsPersist: SlicePersistence = {
  isLate: true,
  isCopy: true,
  transforms: [
    { branches: ['allIds'], onPersist: (allIds) => allIds.slice(-KEPT_PLANS) },
    {
      branches: ['byId'],
      // The status tells of a request that is over when the app comes back.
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

/** Earlier versions held the filters in a branch of their own name. */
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

/** The marks tell of what is over when the app comes back. */
export const trainingPlansPersist: SlicePersistence<TrainingPlansState> = {
  blacklist: ['isLoading', 'bottomInProgress', 'selectedPlanType', 'showPushBackDialog'],
};
