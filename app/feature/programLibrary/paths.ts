export const programLibraryPaths = { getList: 'program/getList', search: 'program/search' } as const;
