import { pickIds } from '@/core/persistence/pickIds';
import type { SlicePersistence, StoredSlice } from '@/core/persistence/types';
import { FetchCount } from '@/feature/userPrograms/types';

/** How many of the plans fetched last are kept. */
const KEPT_PLANS = 10;

const changeAll = (record: StoredSlice, change: (value: any) => unknown) =>
  Object.fromEntries(Object.entries(record).map(([id, value]) => [id, change(value)]));

export const planWorkoutsPersist: SlicePersistence = {
  transforms: [
    { branches: ['allIds'], onPersist: (allIds) => allIds.slice(-KEPT_PLANS) },
    {
      branches: ['byId'],
      // The status tells of a request that is over when the app comes back.
      onPersist: (byId, _, { allIds }) =>
        changeAll(pickIds(byId, allIds.slice(-KEPT_PLANS)), ({ status, data, ...plan }) => ({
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

export const planWorkoutsFiltersPersist: SlicePersistence = {
  migrations: {
    6: (stored) => ({
      ...stored,
      planWorkoutsFilters: changeAll(stored.planWorkoutsFilters ?? {}, (filter) => ({
        equipments: filter?.equipments ?? [],
        duration: filter?.duration ?? null,
        sort: filter?.sort ?? 'name',
      })),
    }),
  },
};
