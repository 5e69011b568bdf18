/*
 * Tests the login screen of the standard edition through what a user sees and types, and the help
 * link on its own. `dispatch` is replaced by a mock, so actions are recorded but never run, and
 * the store keeps the state that `show` gives it. The assertions therefore compare recorded
 * actions, or opened addresses in the case of the help link.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { appConstants } from '@/core/server/constants';
import * as endpoints from '@/core/server/endpoints';
import { checkMultipleGroups, loginUser } from '@/feature/signIn/login/actions';
import { HavingTrouble } from '@/feature/signIn/login/components/HavingTrouble';
import { LoginWrapper } from '@/feature/signIn/login/components/LoginWrapper';
import { renderIn } from '@/ui/kit/testing/renderIn';

/**
 * The `mock` prefix matters: Jest moves `jest.mock` above the imports and lets its factory refer
 * only to outer variables named this way.
 */
const mockDispatch = jest.fn();
// Everything else in the library stays real, so selectors still read the prepared store.
jest.mock('react-redux', () => ({ ...jest.requireActual('react-redux'), useDispatch: () => mockDispatch }));
beforeEach(() => mockDispatch.mockClear());

const northside = { id: 10, name: 'Northside Studio' };
const harbour = { id: 20, name: 'Harbour Club' };
const show = (groups?: (typeof northside)[]) =>
  renderIn(<LoginWrapper />, { slices: { login: { inProgress: false, groups, email: 'ann@example.com' } } });
/**
 * Finds a field by its accessibility label, which `LoginForm` sets from the hints.
 */
const type = (label: string, text: string) => fireEvent.changeText(screen.getByLabelText(label), text);

test('only a changed email address is looked up, and the button sends the entered values', () => {
  show(undefined);
  type('Email', 'ann@example.com');
  type('Password', 'secret');
  fireEvent.press(screen.getByText('SIGN IN'));
  // The exact list also proves that neither the form's first report, with an empty address, nor
  // typing the password starts a lookup.
  expect(mockDispatch.mock.calls).toEqual([
    [checkMultipleGroups('ann@example.com')],
    [loginUser({ email: 'ann@example.com', password: 'secret', groupId: null })],
  ]);
});

test('with several businesses the button needs a selection, which a new email address clears', () => {
  show([northside, harbour]);
  type('Password', 'secret');
  // Only now does the form's address match the one in the store, so the two businesses appear and
  // disable the button.
  type('Email', 'ann@example.com');
  fireEvent.press(screen.getByText('SIGN IN'));
  expect(mockDispatch).not.toHaveBeenCalledWith(expect.objectContaining({ type: 'LOGIN_USER' }));
  // The stored businesses belong to the other address, so the picker disappears and the button
  // works again with a null `groupId`.
  type('Email', 'ben@example.com');
  expect(screen.queryByText('Choose your business')).toBeNull();
  fireEvent.press(screen.getByText('SIGN IN'));
  expect(mockDispatch).toHaveBeenLastCalledWith(
    loginUser({ email: 'ben@example.com', password: 'secret', groupId: null }),
  );
});

test("the developers' special login opens the server selector and sends nothing", () => {
  // Holds for one call, the one made by the press. The fields are empty here, so the test also
  // relies on this check coming before the one for missing fields.
  jest.spyOn(endpoints, 'isSpecialLogin').mockReturnValueOnce(true);
  show([northside]);
  fireEvent.press(screen.getByText('SIGN IN'));
  expect(screen.getByText(/Config Selector/)).toBeVisible();
  expect(mockDispatch).not.toHaveBeenCalled();
});

test.each([
  ['help@example.com', '', 'mailto:help@example.com?subject=North%20I%20am%20having%20trouble%20logging-in&body='],
  ['', '+1 555', 'telprompt:%2B1%20555'],
  ['', '', undefined],
])('the help button with the email address "%s" and the phone number "%s"', (loginHelpEmail, loginHelpPhone, link) => {
  // Takes effect because `HavingTrouble` reads the constants while rendering, not when its module
  // loads.
  jest.replaceProperty(appConstants, 'loginHelpEmail', loginHelpEmail);
  jest.replaceProperty(appConstants, 'loginHelpPhone', loginHelpPhone);
  jest.spyOn(WhiteLabel, 'appName').mockReturnValue('North');
  const opened: string[] = [];
  // `void` drops the number that `push` returns, so the mock resolves to undefined.
  jest.spyOn(externalLinks, 'openApp').mockImplementation(async (address) => void opened.push(String(address)));
  jest
    .spyOn(externalLinks, 'makePhoneCall')
    .mockImplementation(async (phone) => void opened.push(`telprompt:${phone}`));
  renderIn(<HavingTrouble />);
  // `queryByText` returns null where `getByText` would throw, which the row without contacts
  // needs, as no button is rendered there.
  const button = screen.queryByText('Having trouble logging in?');
  if (button) fireEvent.press(button);
  // Compares only a part of the address, so the text of the email body is left open. Without a
  // link, nothing may have been opened.
  expect(opened).toEqual(link ? [expect.stringContaining(link)] : []);
});
