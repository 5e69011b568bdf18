/** The texts of the phone's reminders, and of the options for their time. */
export const reminders = {
  title: 'Reminder',
  heading: (count: number) => `Remember to do ${count} ${count > 1 ? 'things' : 'thing'} today:`,
  bodyStat: 'Track your body stats',
  reminderPhoto: 'Take your progress photos',
  complete: (title: string) => `Complete ${title}`,
  appointmentTitle: 'Upcoming appointment reminder',
  appointment: (title: string, time: string) => `* ${title} is scheduled at ${time}`,
  off: 'Off',
  minutesBefore: (minutes: number) => `${minutes} minutes before`,
  hoursBefore: (hours: number) => (hours === 1 ? '1 hour before' : `${hours} hours before`),
  dayBefore: '1 day before',
};
