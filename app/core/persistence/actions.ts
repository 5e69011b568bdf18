import type { StoredSlice } from '@/core/persistence/types';
import { createAction } from '@/core/store/action';

/**
 * Restores slices from storage. Dispatched twice at a start: for the slices that the first screen needs, and then for the
 * others. Each slice is restored once.
 */
export const rehydrate = createAction<Record<string, StoredSlice | undefined>>('persist/REHYDRATE');
