import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { setMainScreenTab } from '@/common/navigation/actions';
import { dispatchAction, navigationRef } from '@/common/navigation/navigationService';
import { RootStack } from '@/common/navigation/RootStack';
import { observe, TAB_NAVIGATION } from '@/common/navigation/tabNavigation';
import { stateOf } from '@/common/testing/people';
import { MainScreen } from '@/root/main/MainScreen';
import { renderIn } from '@/ui/kit/testing/renderIn';
import type { TabTable } from '@/ui/tabs/bar/types';

const mockDispatch = jest.fn();
jest.mock('react-redux', () => ({ ...jest.requireActual('react-redux'), useDispatch: () => mockDispatch }));

const Screen = ({ route }: { route: { name: string } }) => <Text>{`This is ${route.name}`}</Text>;
const routes: TabTable = {
  Gone: null,
  Dash: { screen: Screen },
  Off: { screen: Screen, disable: true },
  Plans: { screen: Screen, tabBarLabel: 'Plan' },
  'Rewards.Points': { screen: Screen, tabBarLabel: 'Rewards', navigationOptions: { title: '3 new' } },
  Profile: { screen: Screen, customAction: { action: { type: 'OPENED' } } },
};

const Main = () => (
  <MainScreen renderNavBarTitleSection={(tab) => ({ navBarTitle: tab === 'Plans' ? 'Program' : '' })} routes={routes} />
);

const open = (connectivityInfo = true) =>
  renderIn(
    <NavigationContainer ref={navigationRef}>
      <RootStack initialRouteName="Main" routes={{ Main: { screen: Main } }} />
    </NavigationContainer>,
    { slices: { ...stateOf('fullClient'), connectivityState: { connectivityInfo }, guide: {} as any } },
  );
const title = () => screen.getByRole('header').props.children;

test('the header shows the selected tab, and each selected tab is reported once', () => {
  const seen: string[] = [];
  const stop = observe(TAB_NAVIGATION, ({ routeName }) => seen.push(routeName));
  open();
  expect(title()).toBe('Dash');
  fireEvent.press(screen.getByLabelText('Plan'));
  expect(title()).toBe('Program');
  act(() => dispatchAction(setMainScreenTab('Rewards.Points')));
  expect(title()).toBe('3 new');
  expect(screen.getByText('This is Rewards.Points')).toBeVisible();

  const events = mockDispatch.mock.calls.map(([{ payload }]) => payload?.eventAction).filter(Boolean);
  expect(events).toEqual(['Menu.dash', 'Menu.plans', 'Menu.rewards.points']);
  expect(seen).toEqual(['Dash', 'Plans', 'Rewards.Points']);
  stop();
});

test("a tab with a custom action runs it and isn't selected, and disabled tabs are hidden", () => {
  open();
  fireEvent.press(screen.getByLabelText('Profile'));
  expect(mockDispatch).toHaveBeenCalledWith({ type: 'OPENED' });
  expect(title()).toBe('Dash');
  expect(screen.queryByLabelText('Off')).toBeNull();
  expect(screen.queryByLabelText('Gone')).toBeNull();
});

test('shows a message without a connection', () => {
  open(false);
  expect(screen.getByText('No internet connection')).toBeVisible();
});
