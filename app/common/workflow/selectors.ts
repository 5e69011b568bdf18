import type { RootState } from '@/core/store/state';

export const workflowStateSelectors = {
  /** Where the next start returns to. */
  routeState: ({ workflowState: { route } }: RootState) => route.byKey[route.allKeys.at(-1) ?? ''],
  state: ({ workflowState }: RootState, key: string) => workflowState.byKey[key]?.state,
};
