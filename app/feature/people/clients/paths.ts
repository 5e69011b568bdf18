export const clientPaths = { getTrainerList: 'trainer/getList' } as const;
