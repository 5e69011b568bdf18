export const checkInHistoryPaths = {
  getHistory: 'xolFinancial/GetMemberCheckinHistory',
} as const;
