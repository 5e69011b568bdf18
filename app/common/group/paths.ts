/**
 * Names the request paths for group lists and settings.
 */
export const groupPaths = { getList: 'group/getList', getSettings: 'group/getSettings' } as const;
