import { NavigationContainer } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { NavigationEvents } from '@/common/navigation/NavigationEvents';
import { dispatchAction, navigationRef } from '@/common/navigation/navigationService';
import { RootStack } from '@/common/navigation/RootStack';

const heard: string[] = [];
const Watched = () => <NavigationEvents onFocus={() => heard.push('focus')} onBlur={() => heard.push('blur')} />;

test('calls `onFocus` each time the screen comes to the front, also the first time, and `onBlur` when it leaves', () => {
  render(
    <NavigationContainer ref={navigationRef}>
      <RootStack routes={{ Main: { screen: Watched }, Profile: { screen: () => null } }} initialRouteName="Main" />
    </NavigationContainer>,
  );
  act(() => dispatchAction(navigateTo('Profile', { id: 11 })));
  act(() => dispatchAction(navigateBack()));
  expect(heard).toEqual(['focus', 'blur', 'focus']);
});
