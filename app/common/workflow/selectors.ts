import type { RootState } from '@/core/store/state';

/** The key of a form's entries, `pet_7` for `pet_route_7`, under which the way back to it is kept. */
export const entriesAt = (way: string) => way.replace('_route_', '_');

export const workflowStateSelectors = {
  /** Where the next start returns to. */
  routeState: ({ workflowState: { route } }: RootState) => route.byKey[route.allKeys.at(-1) ?? ''],
  wayTo: ({ workflowState: { route } }: RootState, entries: string) =>
    route.allKeys.find((key) => entriesAt(key) === entries),
  state: ({ workflowState }: RootState, key: string) => workflowState.byKey[key]?.state,
};
