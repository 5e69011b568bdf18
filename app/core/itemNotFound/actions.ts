import { createAction } from '@/core/store/action';

/**
 * An item that the user wanted to open no longer exists on the server. Shows a message and, with `shouldNavigateBack`, closes
 * the item's screen.
 */
export const errorItemNotFound = createAction(
  'ERROR_ITEM_NOT_FOUND',
  (errorMessage = '', shouldNavigateBack = false) => ({ payload: { errorMessage, shouldNavigateBack } }),
);
