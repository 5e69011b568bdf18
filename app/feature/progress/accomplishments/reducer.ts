import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  addAccomplishmentStats,
  saveAccomplishmentStats,
  setAccomplishmentStatsInProgress,
} from '@/feature/progress/accomplishments/actions';
import {
  type AccomplishmentStatsState,
  type CategoryStats,
  STATS_CATEGORIES,
} from '@/feature/progress/accomplishments/types';

export const persist: SlicePersistence<AccomplishmentStatsState> = {
  copy: 'late',
  transforms: [
    {
      branches: ['allStats', ...STATS_CATEGORIES],
      onPersist: ({ inProgress, hasFailed, ...entry }: CategoryStats): CategoryStats => entry,
    },
  ],
};

const initialState: AccomplishmentStatsState = {};

export const accomplismentStatsReducer = createReducer(initialState, (on) => {
  on.addCase(saveSessionUser, () => initialState)
    .addCase(saveAccomplishmentStats, (state, { payload: { data, category } }) => {
      state[category] = { ...data, userID: state[category]?.userID };
    })
    .addCase(setAccomplishmentStatsInProgress, (state, { payload: { category, userID, ...progress } }) => {
      const held = state[category];
      const isOfAnother = userID !== undefined && userID !== held?.userID;
      state[category] = isOfAnother ? { ...progress, userID } : { ...held, ...progress };
    })
    .addCase(addAccomplishmentStats, (state, { payload: { data, category } }) => {
      state[category]?.stats?.push(...data.stats);
    });
});
