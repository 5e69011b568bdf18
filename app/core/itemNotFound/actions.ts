import { createAction } from '@/core/store/action';

/** What the user wanted to open is gone from the server: tells them so, and can leave the screen that was opened for it. */
export const errorItemNotFound = createAction(
  'ERROR_ITEM_NOT_FOUND',
  (errorMessage = '', shouldNavigateBack = false) => ({ payload: { errorMessage, shouldNavigateBack } }),
);
