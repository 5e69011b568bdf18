import { createAction } from '@/core/store/action';
import type { FmsType } from '@/feature/progress/fms/types';
import type { BodyStatsGraphType, FmsGraphType, GraphEntry, GraphRequest } from '@/feature/progress/graphs/types';

export const openBodystatsGraphByType = createAction<BodyStatsGraphType>('OPEN_BODYSTATS_GRAPH_BY_TYPE');
export const openFmsGraphByType = createAction('OPEN_FMS_GRAPH_BY_TYPE', (type: FmsGraphType, tab: FmsType) => ({
  payload: { type, tab },
}));
/** Loads what a graph shows. */
export const getGraphData = createAction<GraphRequest>('GET_DATA_GRAPH');

/** An entry was saved, moved or deleted, so the graph below it is wrong until it has been loaded again. */
export const reloadChangedGraph = createAction('RELOAD_CHANGED_GRAPH');

// What the epics tell the slice
export const saveGraphData = createAction(
  'GRAPH_DATA',
  /** `since` is the first day that the entries were asked for. */
  (key: string, entries: GraphEntry[], since: string) => ({ payload: { key, entries, since } }),
);
export const showActivityIndicator = createAction('GRAPHS_ACTIVITY_INDICATOR', (inProgress: boolean) => ({
  payload: { inProgress },
}));
