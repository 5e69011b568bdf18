import { fireEvent, screen } from '@testing-library/react-native';
import { stateOf } from '@/common/testing/people';
import { userTypes } from '@/common/user/types';
import { appConstants } from '@/core/server/constants';
import { confirmTos, logoutUser } from '@/feature/signIn/login/actions';
import { Tos } from '@/feature/signIn/login/screens/Tos';
import { backButton } from '@/platform/backButton/backButton';
import { renderIn } from '@/ui/kit/testing/renderIn';

const mockDispatch = jest.fn();
jest.mock('react-redux', () => ({ ...jest.requireActual('react-redux'), useDispatch: () => mockDispatch }));
jest.mock('@/platform/webView/WebView', () => {
  const { Text } = jest.requireActual('react-native');
  return { WebView: ({ uri }: { uri: string }) => <Text>{uri}</Text> };
});

const showTo = (accounttype: any, params?: { fromResume: boolean }) =>
  renderIn(<Tos route={{ params }} />, {
    slices: { login: { inProgress: false }, user: { ...stateOf('fullClient').user, accounttype } },
  });

test("the terms match the type of account, and the back button doesn't close them", () => {
  const onPress = jest.spyOn(backButton, 'onPress');
  showTo(userTypes.trainer, { fromResume: true });
  expect(screen.getByText(appConstants.tosTrainersLink)).toBeVisible();
  expect(onPress.mock.calls[0][0]()).toBe(true);
  fireEvent.press(screen.getByText('Agree'));
  fireEvent.press(screen.getByText('Disagree'));

  showTo(null);
  expect(screen.getByText(appConstants.tosClientsLink)).toBeVisible();
  fireEvent.press(screen.getByText('Agree'));
  expect(mockDispatch.mock.calls).toEqual([[confirmTos(true)], [logoutUser()], [confirmTos(false)]]);
});
