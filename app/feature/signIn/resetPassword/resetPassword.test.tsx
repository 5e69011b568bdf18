import { fireEvent, screen } from '@testing-library/react-native';
import { from, of, Subject, throwError } from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { showInfo } from '@/core/requests/actions';
import { showUnconfirmed } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { strings } from '@/core/strings/strings';
import { resetGroupData, resetPassword, updateGroups } from '@/feature/signIn/login/actions';
import { resetPasswordEpics } from '@/feature/signIn/resetPassword/epics';
import { ResetPassword } from '@/feature/signIn/resetPassword/screens/ResetPassword';
import { renderIn } from '@/ui/kit/testing/renderIn';

const mockDispatch = jest.fn();
jest.mock('react-redux', () => ({ ...jest.requireActual('react-redux'), useDispatch: () => mockDispatch }));

const texts = strings.resetPasswordScreen;
const retreivePassword = jest.fn();
const settle = () => new Promise(process.nextTick);

let screenInFront = 'ResetPassword';

/** Dispatches the actions, and returns everything that the epics emitted, also in response to their own actions. */
const answersTo = async (...sent: Action[]) => {
  const actions = new Subject<Action>();
  const emitted: Action[] = [];
  const dispatch = (one: Action) => {
    emitted.push(one);
    actions.next(one);
  };
  const services: any = {
    NavigationService: { selectors: { currentScreenName: () => screenInFront } },
    userService: { retreivePassword },
  };
  resetPasswordEpics(actions as any, { dispatch, getState: jest.fn() } as any, services).subscribe(dispatch);
  for (const action of sent) actions.next(action);
  await settle();
  return emitted;
};

test.each([
  ['', texts.errorEmptyTitle],
  ['   ', texts.errorEmptyTitle],
  [' ann@example.com', texts.errorNotEmailTitle],
])('the email address "%s" isn\'t sent', async (email, title) => {
  const [{ payload }] = await answersTo(resetPassword(email, 10));
  expect(payload.title).toBe(title);
  expect(retreivePassword).not.toHaveBeenCalled();
});

test('a rejection and a failed request show the same message, and a lost response shows that the result is unknown', async () => {
  const lost = Object.assign(new Error('no answer'), { maybeApplied: true });
  retreivePassword
    .mockReturnValueOnce(of(false))
    .mockReturnValueOnce(throwError(() => new Error('offline')))
    .mockReturnValueOnce(throwError(() => lost));
  const failed = showInfo('', texts.genericError);
  for (const action of [failed, failed, showUnconfirmed()]) {
    expect((await answersTo(resetPassword('ann@example.com', null)))[0]).toEqual(action);
  }
});

test('a double tap sends one email, then the businesses are cleared and the login screen opens', async () => {
  retreivePassword.mockClear().mockReturnValue(from(Promise.resolve(true)));
  const emitted = await answersTo(resetPassword('ann@example.com', 10), resetPassword('ann@example.com', 10));
  expect(retreivePassword.mock.calls).toEqual([['ann@example.com', 10]]);
  const alert = emitted.at(-1);
  expect(alert?.payload.title).toBe(texts.successTitle);
  alert?.payload.onPress();
  expect(emitted.slice(-3)).toEqual([resetGroupData(), updateGroups([]), navigateBack()]);

  // The user has left the screen before the response.
  screenInFront = 'LoginSequence';
  alert?.payload.onPress();
  expect(emitted.slice(-2)).toEqual([resetGroupData(), updateGroups([])]);
});

test('the keyboard submits the form for the first business, while the button needs a selection', () => {
  const groups = [
    { id: 10, name: 'Northside Studio' },
    { id: 20, name: 'Harbour Club' },
  ];
  const route = { params: { email: 'ann@example.com' } };
  renderIn(<ResetPassword route={route} />, {
    slices: { login: { inProgress: false, groups, email: 'ann@example.com' } },
  });
  fireEvent.press(screen.getByText(texts.submitButton));
  expect(mockDispatch).not.toHaveBeenCalled();
  fireEvent(screen.getByLabelText('Email'), 'submitEditing');
  expect(mockDispatch.mock.calls).toEqual([[resetPassword('ann@example.com', 10)]]);
});
