import { act, fireEvent, screen } from '@testing-library/react-native';
import { ExampleSheet, openExampleSheet } from '@/feature/home/developerTools/components/ExampleSheet';
import { renderIn } from '@/ui/kit/testing/renderIn';

test('"Save" passes the picked value on, or only closes the sheet if no value was picked', () => {
  const onSave = jest.fn();
  const onClose = jest.fn();
  const pickerData = [1, 2, 3].map((value) => ({ label: `Label ${value}`, value }));
  const open = (initialValue?: number) =>
    act(() => openExampleSheet({ title: 'Any title', label: 'Any label', pickerData, initialValue, onSave, onClose }));
  renderIn(<ExampleSheet />);

  open();
  fireEvent.press(screen.getByText('Save'));
  expect(onSave).not.toHaveBeenCalled();
  expect(onClose).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('Any title')).toBeNull();

  open(3);
  fireEvent.press(screen.getByText('Save'));
  expect(onSave.mock.calls).toEqual([[3]]);
  expect(onClose).toHaveBeenCalledTimes(2);
});
