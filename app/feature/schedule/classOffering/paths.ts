/** The paths for classes that clients book with their trainers, in the business's own calendar. */
export const classOfferingPaths = {
  /**
   * Request: {clientID, isVirtual?, onlyWithinBookingWindow, startDate, endDate?, start, count}. Response: {classes,
   * total}.
   */
  getList: 'appointment/getClassOfferingList',
  /** Request: {clientID, appointmentID}. Response: the offered class. */
  get: 'appointment/getClassOffering',
  /**
   * Request: {appointmentID}. If the booking fails, the response's `code` is one of the error codes for class
   * bookings.
   */
  selfBook: 'appointment/selfBookClass',
} as const;
