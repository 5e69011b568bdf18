/*
 * Checks which typed texts the field passes on, and in what form.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { RowWithInput } from '@/feature/progress/bodyStats/components/RowWithInput';
import { renderIn } from '@/ui/kit/testing/renderIn';

// The current value matters: `1,250` is read as 1250 in an empty field, but as 1.250 in one that
// holds 1250.
test.each([
  ['', '182.5 lbs', '182.5'],
  ['', '1,250', '1250'],
  ['', '82,5', '82.5'],
  ['1250', '1,250', '1.250'],
  ['82', '82,', '82.'],
  ['82', '', ''],
  ['82', '8a2', undefined],
  ['', '120/80', undefined],
  ['8.2', '8.2.', undefined],
])('a field that contains "%s" reads the input "%s" as %s', (value, text, expected) => {
  const change = jest.fn();
  renderIn(<RowWithInput onChangeText={change} title="Weight" value={value} />);
  fireEvent.changeText(screen.getByLabelText('Weight'), text);
  // An expected `undefined` means that `onChangeText` isn't called at all.
  expect(change.mock.calls).toEqual(expected === undefined ? [] : [[expected]]);
});
