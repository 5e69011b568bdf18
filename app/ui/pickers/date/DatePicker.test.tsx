import { act, screen } from '@testing-library/react-native';
import { system } from '@/platform/system/system';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { DatePicker } from '@/ui/pickers/date/DatePicker';
import { picker } from '@/ui/pickers/date/picker';
import { clearScreen } from '@/ui/screen/windows';
import { closeSheets } from '@/ui/sheets/createSheet';

jest.mock('@/platform/dateTimePicker/DateTimePicker', () => {
  const { View } = jest.requireActual('react-native');
  return { DateTimePicker: () => <View testID="picker" /> };
});

test('the date picker closes together with all sheets', () => {
  jest.useFakeTimers();
  renderIn(<DatePicker />);
  act(() => picker('2024-03-05', jest.fn(), { saveButtonText: 'Apply' }));
  screen.getByText('Apply');
  act(closeSheets);
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.queryByText('Apply')).toBeNull();
});

test("Android's own date picker closes before a notification opens a screen", () => {
  jest.replaceProperty(system, 'isIOS', false);
  renderIn(<DatePicker />);
  act(() => picker('2024-03-05', jest.fn()));
  screen.getByTestId('picker');
  act(() => clearScreen(jest.fn()));
  expect(screen.queryByTestId('picker')).toBeNull();
});
