import { fireEvent, screen } from '@testing-library/react-native';
import { calendarSyncReducer } from '@/feature/calendarSync/reducer';
import { logoutUser } from '@/feature/login/actions';
import { MoreTab } from '@/feature/more/screens/MoreTab';
import { alert } from '@/platform/alert/alert';
import { getTestID, TEST_ID } from '@/ui/testID/testID';
import { renderIn } from '@/ui/testing/renderIn';

const mockDispatch = jest.fn();
jest.mock('react-redux', () => ({ ...jest.requireActual('react-redux'), useDispatch: () => mockDispatch }));

test('nobody is signed out before they have said that they mean it', () => {
  const show = jest.spyOn(alert, 'show').mockImplementation();
  renderIn(<MoreTab />, { slices: { calendarSync: calendarSyncReducer(undefined, { type: '' }) } });
  fireEvent.press(screen.getByTestId(getTestID(TEST_ID.MORE_SCREEN.SIGN_OUT)!));
  expect(mockDispatch).not.toHaveBeenCalledWith(logoutUser());
  const ok = show.mock.calls[0][0].buttons?.find(({ style }) => style !== 'cancel');
  ok?.onPress?.();
  expect(mockDispatch).toHaveBeenCalledWith(logoutUser());
});
