import type { RootState } from '@/core/store/state';

export const workflowStateSelectors = {
  /** The screen on which the app reopens after a restart. */
  routeState: ({ workflowState: { route } }: RootState) => route.byKey[route.allKeys.at(-1) ?? ''],
  /** The key under which a form's screen is stored: `pet_route_7` for the entries `pet_7`. */
  wayTo: ({ workflowState: { route } }: RootState, entries: string) =>
    route.allKeys.find((key) => key.replace('_route_', '_') === entries),
  state: ({ workflowState }: RootState, key: string) => workflowState.byKey[key]?.state,
  place: ({ workflowState }: RootState, key: string) => workflowState.byKey[key]?.place,
};
