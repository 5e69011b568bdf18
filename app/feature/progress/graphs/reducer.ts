import { pickNewest, putLast } from '@/core/persistence/newest';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { saveGraphData, showActivityIndicator } from '@/feature/progress/graphs/actions';
import type { GraphsState } from '@/feature/progress/graphs/types';

export const persist: SlicePersistence<GraphsState> = {
  isLate: true,
  isCopy: true,
  blacklist: ['inProgress'],
  // Each client has some of their own.
  transforms: [{ branches: ['data', 'since'], onPersist: (byGraph: Record<string, unknown>) => pickNewest(byGraph) }],
};

const initialState: GraphsState = { data: {}, since: {}, inProgress: false };

export const graphsReducer = createReducer(initialState, (on) => {
  on.addCase(saveGraphData, (state, { payload: { key, entries, since } }) => {
    const { data } = state;
    // A shorter graph leaves what a longer one has loaded from before.
    const earlier = (data[key] ?? []).filter(({ date }) => date < since);
    putLast(data, key, [...earlier, ...entries]);
    const known = state.since[key];
    putLast(state.since, key, known && known < since ? known : since);
  }).addCase(showActivityIndicator, (state, { payload }) => {
    state.inProgress = payload.inProgress;
  });
});
