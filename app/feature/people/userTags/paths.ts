export const userTagPaths = { getList: 'userTag/getList' } as const;
