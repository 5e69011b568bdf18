export const checkInHistoryImages = {
  calendar: require('@/assets/made/classes/calendar.png'),
  download: require('@/assets/made/classes/download.png'),
  checkInHistory: require('@/assets/made/classes/checkInHistory.png'),
};
