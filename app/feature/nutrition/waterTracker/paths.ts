export const waterTrackerPaths = {
  getList: '/waterTracker/getList',
  get: '/waterTracker/get',
  add: '/waterTracker/add',
  updateDay: '/waterTracker/updateDay',
} as const;
