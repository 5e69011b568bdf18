import { createAction } from '@/core/store/action';

/** Deletes all stored data of the app on this device, then restarts the app. */
export const clearAndReload = createAction('CLEAR_AND_RELOAD');
