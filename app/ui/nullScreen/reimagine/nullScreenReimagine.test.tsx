import { fireEvent, screen } from '@testing-library/react-native';
import { colorTable } from '@/common/theme/colorTable';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { XolNullScreen } from '@/ui/nullScreen/reimagine/XolNullScreen';

const { red2, white } = colorTable.colors;

test('the button needs a text and an action', () => {
  const add = jest.fn();
  const { rerender } = renderIn(<XolNullScreen buttonText="Add card" />, { look: 'redesigned' });
  expect(screen.queryByRole('button')).toBeNull();
  rerender(<XolNullScreen onButtonPress={add} />);
  expect(screen.queryByRole('button')).toBeNull();
  rerender(<XolNullScreen buttonText="Add card" onButtonPress={add} testID="add_card" />);
  fireEvent.press(screen.getByTestId('test:id/add_card'));
  expect(add).toHaveBeenCalledTimes(1);
});

test('the button is readable in a theme without its colours', () => {
  const primary = { backgroundColor: '', text: { color: '' } };
  renderIn(<XolNullScreen buttonText="Add card" onButtonPress={() => {}} />, { theme: { buttons: { primary } } });
  expect(screen.getByRole('button')).toHaveStyle({ backgroundColor: red2 });
  expect(screen.getByText('Add card')).toHaveStyle({ color: white });
});
