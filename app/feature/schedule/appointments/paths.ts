export const appointmentPaths = {
  getCalendar: 'appointment/getCalendar',
  update: 'appointment/update',
  remove: 'appointment/remove',
  selfBook: 'appointment/selfBook',
  selfReschedule: 'appointment/selfReschedule',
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
} as const;
