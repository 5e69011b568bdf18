export const trainerNotePaths = {
  getList: 'trainerNote/getList',
  get: 'trainerNote/get',
  add: 'trainerNote/add',
  set: 'trainerNote/set',
  delete: 'trainerNote/delete',
} as const;
