import {
  workflowClear,
  workflowLeft,
  workflowPlace,
  workflowRoute,
  workflowRouteClear,
  workflowSent,
  workflowState,
  workflowsFailed,
} from '@/common/workflow/actions';
import type { WorkflowState } from '@/common/workflow/types';
import type { Migration, SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';

const initialState: WorkflowState = { byKey: {}, route: { allKeys: [], byKey: {} } };

const remove = (keys: string[], key: string) => {
  if (keys.includes(key)) keys.splice(keys.indexOf(key), 1);
};

export const workflowReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(workflowState, ({ byKey }, { payload: { key, state } }) => {
      byKey[key] = { ...byKey[key], state };
    })
    .addCase(workflowLeft, ({ byKey }, { payload: { key, isLeft } }) => {
      if (byKey[key]) byKey[key].isLeft = isLeft;
    })
    .addCase(workflowSent, ({ byKey }, { payload: { key, isOnItsWay } }) => {
      if (byKey[key]) byKey[key].isOnItsWay = isOnItsWay;
    })
    .addCase(workflowPlace, ({ byKey }, { payload: { key, place } }) => {
      byKey[key] ??= { state: undefined };
      byKey[key].place ??= place;
    })
    .addCase(workflowClear, ({ byKey, route }, { payload: { key } }) => {
      delete byKey[key];
      // Forget that rendering this form has failed, because the entries that may have caused it are deleted.
      remove(route.failed ?? [], key);
    })
    .addCase(workflowRoute, ({ route }, { payload: { key, routeState } }) => {
      route.byKey[key] ??= routeState;
      remove(route.allKeys, key);
      route.allKeys.push(key);
    })
    .addCase(workflowRouteClear, ({ route }, { payload: { key } }) => {
      delete route.byKey[key];
      remove(route.allKeys, key);
    })
    .addCase(workflowsFailed, (state, { payload: { forms } }) => {
      for (const form of forms) {
        // Delete the entries only after a second failure, since the first may have had another cause. Keep the entries
        // of a form that the user has left after a failed save: the form wasn't rendered, so it can't be the cause.
        if (state.route.failed?.includes(form) && !state.byKey[form]?.isLeft) delete state.byKey[form];
      }
      state.route = { ...initialState.route, failed: forms };
    });
});

export const workflowReducerMigrations: Record<number, Migration> = {
  /** Earlier versions stored the open screens in another format. Drops those, and keeps the user's entries. */
  7: ({ byKey, route, ...rest }) => ({
    ...rest,
    byKey: byKey ?? initialState.byKey,
    route: Array.isArray(route?.allKeys) && route.byKey ? route : initialState.route,
  }),
};

export const persist: SlicePersistence<WorkflowState> = {
  migrations: workflowReducerMigrations,
  transforms: [
    {
      branches: ['byKey'],
      onPersist: (byKey: WorkflowState['byKey']) =>
        Object.fromEntries(
          Object.entries(byKey).flatMap(([key, { state, isLeft, isOnItsWay, place }]) =>
            isLeft && isOnItsWay ? [] : [[key, { state, place }]],
          ),
        ),
    },
  ],
};
