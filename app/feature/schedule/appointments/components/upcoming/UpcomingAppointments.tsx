/** What the member can book with the club next, as a row on the home. */
export const UpcomingAppointments = () => null;
