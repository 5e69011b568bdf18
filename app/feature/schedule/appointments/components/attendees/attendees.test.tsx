/*
 * Checks that both lists of attendees tell a class with no bookings from one whose attendees just
 * aren't in the loaded data. The same test runs for each way of drawing the list.
 */
import { screen } from '@testing-library/react-native';
import { people, stateOf } from '@/common/testing/people';
import { strings } from '@/core/strings/strings';
import { AttendanceTabs } from '@/feature/schedule/appointments/components/attendees/AttendanceTabs';
import { ClientsList } from '@/feature/schedule/appointments/components/attendees/ClientsList';
import type { Attendance } from '@/feature/schedule/appointments/components/attendees/useAttendance';
import type { Appointment } from '@/feature/schedule/appointments/types';
import { renderIn } from '@/ui/kit/testing/renderIn';

const clubClass: Appointment = {
  id: 7,
  userID: people.trainer.profile.id,
  startDate: '2027-01-22 18:00:00',
  endDate: '2027-01-22 18:50:00',
  appointmentSource: 'xol',
  eventCategory: 'class',
  attendents: [],
};
/**
 * Contains only some of the hook's fields, hence the cast through unknown.
 */
const attendance = { isCheckedInTab: false, markable: [], selected: [] } as unknown as Attendance;
const draw = {
  'with tabs': (appointment: Appointment) => <AttendanceTabs appointment={appointment} attendance={attendance} />,
  'without tabs': (appointment: Appointment) => <ClientsList appointment={appointment} />,
};

// The key of each entry fills the %s in the name, and the test itself uses only the function.
test.each(Object.entries(draw))(
  "the list %s doesn't say that a club's class is empty if none of its attendees has an account in the app",
  async (_, drawList) => {
    const { description } = strings.nullScreen.apptClientsList;
    const slices = stateOf('trainer');
    // Two are booked but attendents is empty, which is the case that could be mistaken for an
    // empty class.
    const { rerender } = await renderIn(drawList({ ...clubClass, attendentsCount: 2 }), { slices });
    screen.getByText(strings.appt.showCompleteList);
    expect(screen.queryByText(description)).toBeNull();
    await rerender(drawList({ ...clubClass, attendentsCount: 0 }));
    // Also proves that the check for null above looked for a text that this list really can show.
    screen.getByText(description);
  },
);
