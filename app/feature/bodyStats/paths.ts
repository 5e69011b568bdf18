export const bodyStatsPaths = {
  add: 'bodystats/add',
  set: 'bodystats/set',
  delete: 'bodystats/delete',
} as const;
