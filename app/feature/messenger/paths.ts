export const messengerPaths = { getThread: 'messenger/getThread' } as const;
