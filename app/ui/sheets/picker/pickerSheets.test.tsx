/*
 * Opens the two picker sheets through their functions, as app code does, and checks what `onSave`
 * receives. The first test switches `system.isIOS` to cover both ways of picking a value.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { system } from '@/platform/system/system';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { MultiSelectSheet } from '@/ui/sheets/picker/MultiSelectSheet';
import { openMultiSelectSheet } from '@/ui/sheets/picker/multiSelectSheet';
import { PickerSheet } from '@/ui/sheets/picker/PickerSheet';
import { openPickerSheet } from '@/ui/sheets/picker/pickerSheet';

const times = [
  { label: '15 min', value: '15' },
  { label: '30 min', value: '30' },
];
const press = (text: string) => fireEvent.press(screen.getByText(text));

test('on iOS a selected value is saved after "Apply", and on other platforms at once', () => {
  const onSave = jest.fn();
  renderIn(<PickerSheet />);
  // Opening changes the state of a mounted sheet from outside React's event handling, hence `act`.
  const open = (pickerData = times, initialValue?: string) =>
    act(() => openPickerSheet({ title: 'Time', pickerData, initialValue, onSave }));

  jest.replaceProperty(system, 'isIOS', true);
  // An empty list has no value to apply. "Apply" must neither save nor close, so "Cancel" is
  // needed before the next opening.
  open([]);
  press('Apply');
  expect(onSave).not.toHaveBeenCalled();
  press('Cancel');
  open(times, '30');
  press('Apply');
  expect(onSave).toHaveBeenLastCalledWith('30');

  jest.replaceProperty(system, 'isIOS', false);
  open();
  // Without an initial value no row is preselected here, unlike on the iOS wheel.
  expect(screen.queryAllByRole('radio', { checked: true })).toEqual([]);
  press('15 min');
  expect(onSave).toHaveBeenLastCalledWith('15');
  // The press has also closed the sheet, so nothing is rendered any more.
  expect(screen.toJSON()).toBeNull();

  // `null` is a value like any other and must match its row, while `undefined` means no selection.
  const notSet = { label: 'Not set', value: null };
  act(() => openPickerSheet({ title: 'Time', pickerData: [notSet], initialValue: null, onSave }));
  expect(screen.getAllByRole('radio', { checked: true })).toHaveLength(1);
});

test('selected values are returned in the order of selection, and a disabled one stays selected', () => {
  const onSave = jest.fn();
  renderIn(<MultiSelectSheet />);
  const data = [
    { label: 'Meat', value: 1, disabled: true },
    { label: 'Fish', value: 2 },
    { label: 'Soy', value: 3 },
  ];
  act(() => openMultiSelectSheet({ title: 'Exclude', data, selectedItems: [1, 2], onSave }));
  // Starts from [1, 2]. Soy gives [1, 2, 3], Meat is disabled, and Fish is removed and added again
  // at the end: [1, 3, 2].
  for (const label of ['Soy', 'Meat', 'Fish', 'Fish', 'Apply']) press(label);
  expect(onSave).toHaveBeenCalledWith([1, 3, 2]);
});
