export const reminderPaths = {
  add: 'reminder/add',
  delete: 'reminder/delete',
  set: 'reminder/set',
  getByDate: 'reminder/getByDate',
} as const;
