export const findAClassPaths = {
  getConnectedLocations: 'xolFinancial/getConnectedLocations',
  cancelClass: 'xolFinancial/cancelClassBooking',
} as const;
