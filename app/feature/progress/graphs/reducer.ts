import { pickNewest, putLast } from '@/core/persistence/newest';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { saveGraphData, showActivityIndicator } from '@/feature/progress/graphs/actions';
import type { GraphsState } from '@/feature/progress/graphs/types';

export const persist: SlicePersistence<GraphsState> = {
  copy: 'late',
  blacklist: ['inProgress'],
  // Store only the newest graphs on the device, because each client adds more of them.
  transforms: [{ branches: ['data', 'since'], onPersist: (byGraph: Record<string, unknown>) => pickNewest(byGraph) }],
};

const initialState: GraphsState = { data: {}, since: {}, inProgress: false };

export const graphsReducer = createReducer(initialState, (on) => {
  on.addCase(saveGraphData, (state, { payload: { key, entries, since } }) => {
    const { data } = state;
    // Keep earlier entries, which were loaded when the graph showed a longer time.
    const held = data[key] ?? [];
    const earlier = held.filter(({ date }) => date < since);
    const known = state.since[key];
    // The old entries and the new ones may have a gap between them. There is none if an old entry is in the new range.
    // Otherwise only the new range counts as complete.
    const isWhole = known < since && earlier.length < held.length;
    putLast(data, key, [...earlier, ...entries]);
    putLast(state.since, key, isWhole ? known : since);
  }).addCase(showActivityIndicator, (state, { payload }) => {
    state.inProgress = payload.inProgress;
  });
});
