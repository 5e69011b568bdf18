import type { NavigationState } from '@react-navigation/native';
import { navigationRef, selectors } from '@/common/navigation/navigationService';

/** Sets the open screens: "Main/Dash Profile" is the main screen on its first tab, with a profile above it. */
const show = (stack: string) => {
  const routes = stack.split(' ').map((route, at) => {
    const [name, tab] = route.split('/');
    return { name, key: `${at}`, params: { at }, state: tab ? { index: 0, routes: [{ name: tab }] } : undefined };
  });
  jest.spyOn(navigationRef, 'isReady').mockReturnValue(stack !== '');
  jest.spyOn(navigationRef, 'getRootState').mockReturnValue({ routes, index: routes.length - 1 } as NavigationState);
};

test('the selectors read the current navigation state each time they are called', () => {
  const thread = selectors.screenParams('MessengerThreadV4');
  const attachments = selectors.isTabFocusedInScreen('Profile', 'Attachments');
  const dash = selectors.isMainTabNameFocused('Dash', true);
  const read = () => [selectors.currentScreenName(), selectors.mainTabsFocusedName(), dash(), thread(), attachments()];

  show('');
  expect(read()).toEqual([undefined, undefined, true, undefined, false]);
  show('TrainerMain/Clients Profile/Attachments');
  expect(read()).toEqual(['Profile', 'Clients', false, undefined, true]);
  show('Main/Dash MessengerThreadV4 Profile/Attachments MessengerThreadV4');
  expect(read()).toEqual(['MessengerThreadV4', 'Dash', true, { at: 3 }, false]);
});

describe('which buttons are shown above the screens', () => {
  const addButton = (manageClient: boolean, appointments: boolean, liteApp = false) =>
    selectors.addMenuAddButtonVisible(['Messenger', 'More'], manageClient, appointments, liteApp);
  const talkingHead = (isNotBasicMember: boolean, isTrainer = false) =>
    selectors.talkingHeadVisible(['More', 'SessionMain', 'PhotoDialog'], isNotBasicMember, isTrainer);
  const digitalPass = selectors.qrCodeVisible(['Home']);
  const drawer = selectors.addMenuEnableDraweMenu;

  test.each([
    ['', 'add button', addButton(true, true), false],
    ['Main/Dash', 'add button', addButton(false, false), true],
    ['Main/More', 'add button', addButton(true, true), false],
    ['TrainerMain/Clients', 'add button of who may not manage clients', addButton(false, true), false],
    ['TrainerMain/Appts', 'add button of who may not manage clients', addButton(false, true), true],
    ['TrainerMain/Appts', 'add button without the permission to book', addButton(true, false), false],
    ['Main/Dash', 'add button in the light app', addButton(false, false, true), false],
    ['SessionMain/Dash', 'add button for the trainer of a light-app client', addButton(true, true, true), true],

    ['', 'chat head', talkingHead(true), false],
    ['Main/Dash', 'chat head', talkingHead(true), true],
    ['Main/Dash PhotoDialog', 'chat head', talkingHead(true), false],
    ['Main/More', 'chat head', talkingHead(true), false],
    ['Main/Dash', 'chat head of a basic member', talkingHead(false), false],
    ['TrainerMain/Clients', 'chat head of a trainer', talkingHead(true, true), false],

    ['Main/Home', 'digital pass', digitalPass, true],
    ['Main/Home Profile', 'digital pass', digitalPass, false],

    ['SessionMain/Dash', 'drawer', drawer(true, true, 7), true],
    ['SessionMain/Dash Profile', 'drawer', drawer(true, true, 7), false],
    ['TrainerMain/Clients', 'drawer outside a client’s session', drawer(true, true, undefined), false],
  ])('on "%s": %s', (stack, _, isVisible, expected) => {
    show(stack);
    expect(isVisible()).toBe(expected);
  });
});
