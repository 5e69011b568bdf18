export const appointmentPaths = {
  getCalendar: 'appointment/getCalendar',
  update: 'appointment/update',
  remove: 'appointment/remove',
} as const;
