import { createAction } from '@/core/store/action';
import type { FmsType } from '@/feature/progress/fms/types';
import type { BodyStatsGraphType, FmsGraphType, GraphEntry, GraphRequest } from '@/feature/progress/graphs/types';

export const openBodystatsGraphByType = createAction<BodyStatsGraphType>('OPEN_BODYSTATS_GRAPH_BY_TYPE');
export const openFmsGraphByType = createAction('OPEN_FMS_GRAPH_BY_TYPE', (type: FmsGraphType, tab: FmsType) => ({
  payload: { type, tab },
}));
/** Loads the entries of a graph. */
export const getGraphData = createAction<GraphRequest>('GET_DATA_GRAPH');

/** Reloads the open graph after an entry was saved, moved or deleted. */
export const reloadChangedGraph = createAction('RELOAD_CHANGED_GRAPH');

// The epics dispatch the following actions to change the store.
export const saveGraphData = createAction(
  'GRAPH_DATA',
  /** `since` is the first day of the requested time. */
  (key: string, entries: GraphEntry[], since: string) => ({ payload: { key, entries, since } }),
);
export const showActivityIndicator = createAction('GRAPHS_ACTIVITY_INDICATOR', (inProgress: boolean) => ({
  payload: { inProgress },
}));
