/** The server ignores the leading slash that some of these paths have. */
export const goalPaths = {
  getList: 'goal/getList',
  getNutrition: '/goal/getNutrition',
  add: '/goal/add',
  set: '/goal/set',
  setProgress: '/goal/setProgress',
  delete: '/goal/delete',
} as const;
