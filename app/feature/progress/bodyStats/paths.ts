export const bodyStatsPaths = {
  add: 'bodystats/add',
  get: 'bodystats/get',
  set: 'bodystats/set',
  delete: 'bodystats/delete',
} as const;
