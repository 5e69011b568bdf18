import { renderHook } from '@testing-library/react-native';
import { useSignOut } from '@/feature/home/more/useSignOut';
import { logoutUser } from '@/feature/signIn/login/actions';
import { alert } from '@/platform/alert/alert';

const mockDispatch = jest.fn();
jest.mock('react-redux', () => ({ ...jest.requireActual('react-redux'), useDispatch: () => mockDispatch }));

test('nobody is signed out before they have said that they mean it', () => {
  const show = jest.spyOn(alert, 'show').mockImplementation();
  renderHook(useSignOut).result.current();
  expect(mockDispatch).not.toHaveBeenCalledWith(logoutUser());
  const ok = show.mock.calls[0][0].buttons?.find(({ style }) => style !== 'cancel');
  ok?.onPress?.();
  expect(mockDispatch).toHaveBeenCalledWith(logoutUser());
});
