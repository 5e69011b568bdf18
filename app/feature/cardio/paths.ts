export const cardioPaths = {
  add: 'dailyCardio/add',
  set: 'dailyCardio/set',
  delete: 'dailyCardio/delete',
} as const;
