export const healthDataPaths = { getList: 'healthData/getList', getListSleep: 'healthData/getListSleep' } as const;
