/**
 * Requests to the club's system. Some paths start with a capital letter. Keep them, because the server expects them like this.
 */
export const findAClassPaths = {
  getConnectedLocations: 'xolFinancial/getConnectedLocations',
  getAvailableClasses: 'xolFinancial/getAvailableClasses',
  getFilterValues: 'xolFinancial/getClassFiltersValues',
  bookClass: 'xolFinancial/bookClass',
  cancelClass: 'xolFinancial/cancelClassBooking',
  joinWaitlist: 'XolFinancial/AddToClassWaitlist',
  leaveWaitlist: 'XolFinancial/RemoveFromClassWaitlist',
  getClassByID: 'XolFinancial/GetAvailableClass',
  getEventTypeImage: 'XolFinancial/GetEventTypeImage',
  getServices: 'XolFinancial/GetServices',
} as const;
