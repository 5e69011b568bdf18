import type { StoredSlice } from '@/core/persistence/types';
import { createAction } from '@/core/store/action';

/** Gives every slice what was stored of it. Dispatched once at each start. */
export const rehydrate = createAction<Record<string, StoredSlice | undefined>>('persist/REHYDRATE');
