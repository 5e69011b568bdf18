export const notificationCenterImages = {
  bell: require('@/assets/made/notificationCenter/bell.png'),
  checkMark: require('@/assets/made/notificationCenter/checkMark.png'),
  markAllRead: require('@/assets/made/navbar/markAllRead.png'),
};
