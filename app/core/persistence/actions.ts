import type { StoredSlice } from '@/core/persistence/types';
import { createAction } from '@/core/store/action';

/** Gives slices what was stored of them, each once at a start: what the first screen needs, and then the rest. */
export const rehydrate = createAction<Record<string, StoredSlice | undefined>>('persist/REHYDRATE');
