/*
 * Tests the arithmetic of the selection alone, and then the whole sheet through its texts and
 * labels, as a user would operate it.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { ServingFractionsPickerSheet } from '@/feature/nutrition/mealTracker/components/serving/ServingFractionsPickerSheet';
import { joinServing, splitServing } from '@/feature/nutrition/mealTracker/components/serving/servingSelection';
import { openServingFractionsPickerSheet } from '@/feature/nutrition/mealTracker/components/serving/servingSheet';
import { system } from '@/platform/system/system';
import { renderIn } from '@/ui/kit/testing/renderIn';

// Plain subtraction isn't exact: 2.33 - 2 gives 0.33000000000000007. The test ensures that such
// errors don't reach the saved number.
test.each([undefined, 0, 1.2, 2.33, 3, 99.875])(
  'splitting %s servings into two parts and joining them gives the same number',
  (servings) => {
    expect(joinServing(splitServing(servings))).toBe(servings ?? 0);
  },
);

test('selects servings in two lists, and applies them only after "Save"', () => {
  // Forces the variant with two buttons, whose labels the test looks for.
  jest.replaceProperty(system, 'isIOS', false);
  const onApply = jest.fn();
  renderIn(<ServingFractionsPickerSheet />);
  const open = (selectedValue?: number) =>
    act(() => openServingFractionsPickerSheet({ selectedValue, onApply, originalServing: 4 }));
  const press = (name: string | RegExp) => fireEvent.press(screen.getByLabelText(name));

  open();
  screen.getByText('Original recipe - 4 servings');
  // Nothing is selected yet, so "Save" is disabled and the press has no effect.
  fireEvent.press(screen.getByText('Save'));
  expect(onApply).not.toHaveBeenCalled();
  press('Select fraction: -');
  fireEvent.press(screen.getByText('⅓'));
  fireEvent.press(screen.getByText('Save'));
  expect(onApply).toHaveBeenLastCalledWith(0.33);
  // After saving, the sheet is gone from the tree.
  expect(screen.toJSON()).toBeNull();

  // Shows the closest fraction, but keeps the exact amount.
  open(1.2);
  screen.getByLabelText('Select fraction: ¼');
  fireEvent.press(screen.getByText('Save'));
  expect(onApply).toHaveBeenLastCalledWith(1.2);

  // Almost three servings are shown and saved as three.
  open(2.97);
  // 2.97 has the fraction 0.97, which rounds up to a whole, so 2 becomes 3 and no fraction
  // remains.
  screen.getByLabelText('Select whole number: 3');
  screen.getByLabelText('Select fraction: -');
  fireEvent.press(screen.getByText('Cancel'));

  open(2.5);
  press('Select whole number: 2');
  fireEvent.press(screen.getByText('5'));
  fireEvent.press(screen.getByText('Cancel'));
  // Still the two calls from the saves above, since cancelling applies nothing.
  expect(onApply).toHaveBeenCalledTimes(2);
  open(2.5);
  // The cancelled 5 is forgotten, and the sheet starts from the given number again.
  screen.getByLabelText('Select whole number: 2');
});
