/** Of the four leading slashes the server takes no notice. */
export const goalPaths = {
  getList: 'goal/getList',
  getNutrition: '/goal/getNutrition',
  add: '/goal/add',
  set: '/goal/set',
  setProgress: '/goal/setProgress',
  delete: '/goal/delete',
} as const;
