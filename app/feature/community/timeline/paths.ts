export const timelinePaths = { getList: 'timeline/getList' };
