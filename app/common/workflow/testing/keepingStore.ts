import { applyMiddleware, combineReducers, createStore, type Reducer, type Store } from 'redux';
import { workflowEpic } from '@/common/workflow/epics';
import { workflowReducer } from '@/common/workflow/reducer';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';

/**
 * A store that handles the entries of forms. All other slices keep the given state, unless they have a reducer in `reducers`.
 */
export const keepingStore = (state: object, reducers: Record<string, Reducer<any, any>> = {}) => {
  const middleware = createEpicMiddleware({
    NavigationService: { selectors: { getSnapshot: () => undefined } },
  } as unknown as Services);
  const still = Object.entries(state).map(([name, slice]) => [name, () => slice ?? null]);
  const store = createStore(
    combineReducers({ ...Object.fromEntries(still), workflowState: workflowReducer, ...reducers }),
    applyMiddleware(middleware),
  );
  middleware.run(workflowEpic);
  return store as unknown as Store<RootState>;
};
