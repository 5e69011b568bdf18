/*
 * Checks what the multi-wheel picker and the multi-select sheet report to their parents. Both
 * tests pass new props with `rerender`, as a parent would, and then look at the arguments of a
 * mocked callback. The native bottom sheet and the safe area are mocked for both.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { MultiPickerIOS } from '@/ui/sheets/list/MultiPickerIOS';
import { MultiSelectActionSheet } from '@/ui/sheets/list/MultiSelectActionSheet';

// The factory calls `require` itself, because Jest moves these calls above the imports.
jest.mock('@gorhom/bottom-sheet', () => require('@/ui/sheets/base/testing/bottomSheet'));
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

const rowsOf = (...values: number[]) => values.map((value) => ({ label: `${value}`, value }));

test('a picker with several wheels reports the values in the middle', () => {
  const onChange = jest.fn();
  // The selection below has 8 for `unknown`, which isn't among its rows, and `other`, which has no
  // wheel. The report must contain 7, the only row, and leave out `other`.
  const data = [
    { field: 'integer', data: rowsOf(0, 1, 2) },
    { field: 'decimal', data: rowsOf(0.25, 0.5) },
    { field: 'unknown', data: rowsOf(7) },
  ];
  const picker = (integer: number | null) => (
    <MultiPickerIOS data={data} onChange={onChange} selectedData={{ integer, decimal: 0.25, unknown: 8, other: 3 }} />
  );
  const { rerender } = renderIn(picker(null));
  // The rows of a wheel are hidden from screen readers, so the query must include hidden elements.
  const turn = (label: string, y: number) =>
    fireEvent.scroll(screen.getByText(label, { includeHiddenElements: true }), {
      nativeEvent: { contentOffset: { x: 0, y } },
    });
  // With the 36-point rows of `Wheel`, 70 / 36 = 1.94 rounds to row 2.
  turn('2', 70);
  expect(onChange).toHaveBeenLastCalledWith({ integer: 2, decimal: 0.25, unknown: 7 });
  rerender(picker(2));
  // Far past the end: 400 / 36 rounds to row 11, which is limited to the last row, 0.5.
  turn('0.5', 400);
  expect(onChange).toHaveBeenLastCalledWith({ integer: 2, decimal: 0.5, unknown: 7 });
});

test('selected rows are applied in the order of selection, and stay selected if the sheet closes without applying', () => {
  const onApply = jest.fn();
  const sheet = (visible: boolean) => (
    <MultiSelectActionSheet
      data={[{ id: 'A' }, { id: 'B' }, { id: 'C' }, { id: 'D', disable: true }]}
      onApply={onApply}
      renderRow={({ id }) => <Text>{id}</Text>}
      selectedItems={['D']}
      visible={visible}
    />
  );
  const { rerender } = renderIn(sheet(true));
  // The second press on C removes it and the disabled D ignores its press, which leaves D, A, B.
  for (const id of ['A', 'C', 'B', 'C', 'D']) fireEvent.press(screen.getByText(id));
  fireEvent.press(screen.getByText('Close'));
  expect(onApply).not.toHaveBeenCalled();

  // `selectedItems` is a new array with only D on each render, yet A and B must survive. C is then
  // added at the end.
  rerender(sheet(false));
  rerender(sheet(true));
  fireEvent.press(screen.getByText('C'));
  fireEvent.press(screen.getByText('Apply'));
  expect(onApply.mock.calls).toEqual([[['D', 'A', 'B', 'C']]]);
});
