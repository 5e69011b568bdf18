/** Why the screen of an item has nothing to show. */
export const ERRORS = {
  CONNECTION_ERROR: 'CONNECTION_ERROR',
  ENTRY_DELETED: 'ENTRY_DELETED',
  NO_PRIVILEGE: 'NO_PRIVILEGE',
} as const;
export type ErrorType = (typeof ERRORS)[keyof typeof ERRORS];

/** By the server's answer, if there was one. It can come with a success of the request, and then holds no item. */
export const getErrorType = (answer?: { code?: number }): ErrorType => {
  if (answer?.code === 404) return ERRORS.ENTRY_DELETED;
  return answer?.code === 403 ? ERRORS.NO_PRIVILEGE : ERRORS.CONNECTION_ERROR;
};
