export const fmsPaths = {
  add: 'fms/add',
  set: 'fms/set',
  delete: 'fms/delete',
} as const;
