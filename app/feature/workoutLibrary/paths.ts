export const workoutLibraryPaths = { getList: 'workoutTemplate/getList' } as const;
