import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { dispatchAction, navigationRef, selectors } from '@/common/navigation/navigationService';
import { RootStack } from '@/common/navigation/RootStack';
import { renderIn } from '@/ui/kit/testing/renderIn';
import { SecondaryNavigator } from '@/ui/tabs/bar/SecondaryNavigator';

const Shown = ({ route }: any) => <Text>{`${route.name} of ${route.params.id}`}</Text>;
const Panel = SecondaryNavigator({
  SidePanelProfile: { screen: Shown, navigationOptions: { tabBarTestIDProps: { testID: 'profile' } } },
  SidePanelAttachments: { screen: Shown, navigationOptions: { tabBarTestIDProps: { testID: 'files' } } },
});

const openPanel = () => {
  renderIn(
    <NavigationContainer ref={navigationRef}>
      <RootStack
        initialRouteName="Main"
        routes={{ Main: { screen: () => null }, MessengerSidePanelClient: { screen: Panel } }}
      />
    </NavigationContainer>,
  );
  act(() => dispatchAction(navigateTo('MessengerSidePanelClient', { id: 7 } as never)));
};

test("each tab gets the screen's parameters, and going back from any tab leaves the screen", () => {
  openPanel();
  expect(screen.getByText('SidePanelProfile of 7')).toBeVisible();
  fireEvent.press(screen.getByTestId('files'));
  expect(screen.getByText('SidePanelAttachments of 7')).toBeVisible();
  act(() => dispatchAction(navigateBack()));
  expect(selectors.currentScreenName()).toBe('Main');
});

test('after two quick taps only the second tab is visible', () => {
  jest.useFakeTimers();
  openPanel();
  const tap = (tab: string) => fireEvent.press(screen.getByTestId(tab));
  for (const tab of ['files', 'profile']) {
    tap(tab);
    act(() => jest.runAllTimers());
  }
  tap('files');
  tap('profile');
  act(() => jest.runAllTimers());
  const isShown = (tab: string) => {
    let view = screen.getByText(tab, { includeHiddenElements: true }).parent;
    while (view && !('activityState' in view.props && typeof view.type === 'string')) view = view.parent;
    return view?.props.activityState > 0;
  };
  expect(['SidePanelProfile of 7', 'SidePanelAttachments of 7'].map(isShown)).toEqual([true, false]);
  jest.useRealTimers();
});
