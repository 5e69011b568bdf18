export const userGroupPaths = {
  add: 'userGroup/add',
  getList: 'userGroup/getList',
  get: 'userGroup/get',
  getUserList: 'userGroup/getUserList',
  getAddons: 'userGroup/getAddons',
  deleteUser: 'userGroup/deleteUser',
  delete: 'userGroup/delete',
  set: 'userGroup/set',
  setAddons: 'userGroup/setAddons',
  addUser: '/userGroup/addUser',
  setUserRole: 'userGroup/setUserRole',
} as const;
