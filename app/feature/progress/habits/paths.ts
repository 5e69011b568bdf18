export const habitPaths = {
  add: 'habits/add',
  get: 'habits/get',
  set: 'habits/set',
  delete: 'habits/delete',
  getList: 'habits/getList',
  getCustomTypeList: 'habits/getCustomTypeList',
  getDailyItem: 'habits/getDailyItem',
  setDailyItem: 'habits/setDailyItem',
  getDailyItemList: 'habits/getDailyItemList',
  deleteDailyItem: 'habits/deleteDailyItem',
} as const;
