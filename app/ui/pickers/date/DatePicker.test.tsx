import { act, screen } from '@testing-library/react-native';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { DatePicker } from '@/ui/pickers/date/DatePicker';
import { picker } from '@/ui/pickers/date/picker';
import { closeSheets } from '@/ui/sheets/createSheet';

test('the date picker closes together with all sheets', () => {
  jest.useFakeTimers();
  renderIn(<DatePicker />);
  act(() => picker('2024-03-05', jest.fn(), { saveButtonText: 'Apply' }));
  screen.getByText('Apply');
  act(closeSheets);
  act(() => jest.advanceTimersByTime(1000));
  expect(screen.queryByText('Apply')).toBeNull();
});
