/** The club system answers behind these; their capitals differ, and are sent as they stand. */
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
