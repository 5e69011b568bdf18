import { act, fireEvent, screen } from '@testing-library/react-native';
import { DotMarkCalendar } from '@/ui/dayStrip/DotMarkCalendar';
import { renderIn } from '@/ui/testing/renderIn';
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);
test('x', async () => {
  renderIn(<DotMarkCalendar onSelectDate={() => {}} selectedCalendarDate={new Date()} />);
  fireEvent.press(screen.getByTestId('test:id/dashboard_open_calendar'));
  await act(async () => { await new Promise((r) => setTimeout(r, 1500)); });
  const json = JSON.stringify(screen.toJSON());
  console.log(json.length, json.slice(-1500));
});
