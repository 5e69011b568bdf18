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

export const clubPaths = {
  getOccupancy: 'xolFinancial/getOccupancy',
  addFavorite: 'location/addFavoriteLocation',
  removeFavorite: 'location/deleteFavoriteLocation',
} as const;

export const checkInHistoryPaths = {
  getHistory: 'xolFinancial/GetMemberCheckinHistory',
} as const;

/** The classes that clients book with their trainers, in the business's own calendar. */
export const classOfferingPaths = {
  /** {clientID, isVirtual?, onlyWithinBookingWindow, startDate, endDate?, start, count} -> {classes, total} */
  getList: 'appointment/getClassOfferingList',
  /** {clientID, appointmentID} -> the offering */
  get: 'appointment/getClassOffering',
  /** {appointmentID}; refused with a `code` of the class booking errors */
  selfBook: 'appointment/selfBookClass',
} as const;
