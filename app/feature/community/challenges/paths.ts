export const challengePaths = { getList: 'challenge/getList' } as const;
