/** The paths for classes that clients book with their trainers, in the business's own calendar. */
export const classOfferingPaths = {
  /** {clientID, isVirtual?, onlyWithinBookingWindow, startDate, endDate?, start, count} -> {classes, total} */
  getList: 'appointment/getClassOfferingList',
  /** {clientID, appointmentID} -> the offered class */
  get: 'appointment/getClassOffering',
  /** {appointmentID}. If the booking fails, `code` is one of the error codes for class bookings. */
  selfBook: 'appointment/selfBookClass',
} as const;
