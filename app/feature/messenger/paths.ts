/**
 * Relative paths of the conversation requests, held as literal types.
 */
export const messengerPaths = {
  getThread: 'messenger/getThread',
  getUnreadCount: 'messenger/getUnreadCount',
  setLastVisitedTime: 'messenger/setLastVisitedTime',
} as const;
