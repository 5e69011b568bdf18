/** Why an item's screen can't show the item. */
export const ERRORS = {
  CONNECTION_ERROR: 'CONNECTION_ERROR',
  ENTRY_DELETED: 'ENTRY_DELETED',
  NO_PRIVILEGE: 'NO_PRIVILEGE',
} as const;
export type ErrorType = (typeof ERRORS)[keyof typeof ERRORS];

/**
 * Converts the error code of a response to the reason why an item can't be shown. A successful response can also
 * contain such a code instead of the item. An unknown or missing code counts as a connection error.
 */
export const getErrorType = (answer?: { code?: number }): ErrorType => {
  if (answer?.code === 404) return ERRORS.ENTRY_DELETED;
  return answer?.code === 403 ? ERRORS.NO_PRIVILEGE : ERRORS.CONNECTION_ERROR;
};
