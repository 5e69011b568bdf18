export const cardioPaths = {
  add: 'dailyCardio/add',
  get: 'dailyCardio/get',
  set: 'dailyCardio/set',
  delete: 'dailyCardio/delete',
  sync: 'dailyCardio/sync',
} as const;
