import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Hideable } from '@/platform/hideable/Hideable';

test('a second tap on a closing screen does nothing', () => {
  const leave = jest.fn();
  const draw = (isHidden: boolean) => (
    <Hideable isHidden={isHidden}>
      <Text onPress={leave}>Done</Text>
    </Hideable>
  );
  render(draw(false));
  const done = screen.getByText('Done');
  fireEvent.press(done);
  screen.rerender(draw(true));
  fireEvent.press(done);
  expect(leave).toHaveBeenCalledTimes(1);
});
