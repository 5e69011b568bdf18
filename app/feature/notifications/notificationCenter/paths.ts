export const notificationCenterPaths = {
  getList: '/userNotification/getList',
  setRead: '/userNotification/setRead',
  setStatus: '/userNotification/setStatus',
} as const;
