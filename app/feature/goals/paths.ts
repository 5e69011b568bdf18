export const goalPaths = { getList: 'goal/getList' } as const;
