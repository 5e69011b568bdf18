/** The classes that clients book with their trainers, in the business's own calendar. */
export const classOfferingPaths = {
  /** {clientID, isVirtual?, onlyWithinBookingWindow, startDate, endDate?, start, count} -> {classes, total} */
  getList: 'appointment/getClassOfferingList',
  /** {clientID, appointmentID} -> the offering */
  get: 'appointment/getClassOffering',
  /** {appointmentID}; refused with a `code` of the class booking errors */
  selfBook: 'appointment/selfBookClass',
} as const;
