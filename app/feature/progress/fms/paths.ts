export const fmsPaths = {
  get: 'fms/get',
  add: 'fms/add',
  set: 'fms/set',
  delete: 'fms/delete',
} as const;
