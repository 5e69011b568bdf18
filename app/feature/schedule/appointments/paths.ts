export const appointmentPaths = {
  get: 'appointment/get',
  getCalendar: 'appointment/getCalendar',
  getTypeList: 'appointment/getTypeList',
  add: 'appointment/add',
  addSeries: 'appointment/addSeries',
  update: 'appointment/update',
  remove: 'appointment/remove',
  selfBook: 'appointment/selfBook',
  selfReschedule: 'appointment/selfReschedule',
  selfCancel: 'appointment/selfCancel',
  markAsAttended: 'appointment/markAsAttended',
  checkIn: 'appointment/checkIn',
  cancelCheckIn: 'appointment/cancelCheckIn',
  getVideoCallToken: 'appointment/getVideoCallToken',
  getUnsyncedAttendees: 'appointment/getUnsyncedAttendees',
} as const;

export const availabilityPaths = {
  getAppointmentTypes: 'availability/getAppointmentTypes',
  getAvailableTimeslots: 'availability/getAvailableTimeslots',
} as const;

export const clubAppointmentPaths = {
  getAssociatedAppointments: 'xolFinancial/getAssociatedAppointments',
  getAvailableTimes: 'xolFinancial/getAvailableTimes',
  selfBook: 'xolFinancial/selfBookAppointment',
  selfReschedule: 'xolFinancial/selfRescheduleAppointment',
  selfCancel: 'xolFinancial/selfCancelAppointment',
} as const;

/** The paths of requests that go to the host of the micro-services. */
export const personalCalendarPaths = {
  getUser: 'personalCalendar/v1/personalCalendar/getPersonalCalendarUser',
} as const;
