import { createAction } from '@/core/store/action';

/** Wipes all that the app keeps on the device, and starts it anew. */
export const clearAndReload = createAction('CLEAR_AND_RELOAD');
