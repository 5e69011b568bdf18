import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { BackButton } from '@/ui/navbar/BackButton';

test('the back button leaves the screen, unless it has another action', () => {
  const store: any = { getState: () => ({}), subscribe: () => () => undefined, dispatch: jest.fn() };
  const press = (onPress?: () => void) => {
    render(<BackButton onPress={onPress} />, {
      wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
    });
    fireEvent.press(screen.getByRole('button', { name: 'Back' }));
  };
  press();
  expect(store.dispatch.mock.calls).toEqual([[navigateBack()]]);
  const ask = jest.fn();
  press(ask);
  expect(ask).toHaveBeenCalledTimes(1);
  expect(store.dispatch).toHaveBeenCalledTimes(1);
});
