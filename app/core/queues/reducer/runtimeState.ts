/*
 * Holds the flag that lets only one network request run at a time.
 */
import type { SlicePersistence } from '@/core/persistence/types';
import { queueProgress } from '@/core/queues/actions';
import type { RuntimeState } from '@/core/queues/types';
import { createReducer } from '@/core/store/reducer';

export const runtimeStateReducer = createReducer<RuntimeState>({ queueInProgress: false }, (builder) =>
  builder.addCase(queueProgress, (_, { payload }) => ({ queueInProgress: payload })),
);

/**
 * A stored `true` would block `startEpic` after a restart.
 */
export const persist: SlicePersistence<RuntimeState> = { notPersisted: true };
