/*
 * Runs `useWorkflow` in a real stack navigator to tell two ways of unmounting a form apart. If the
 * whole tree goes, the entries stay in the store, and if the form is popped, they are deleted.
 */
import { NavigationContainer, StackActions } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { navigationRef } from '@/common/navigation/navigationService';
import { stateOf } from '@/common/testing/people';
import { keepingStore } from '@/common/workflow/testing/keepingStore';
import { useWorkflow } from '@/common/workflow/useWorkflow';

const nothing: { name?: string } = {};
const Form = () => {
  const [{ name = 'no name' }, hold] = useWorkflow('pet', 'Rex', nothing);
  return <Text onPress={() => hold({ name: 'Max' })}>{name}</Text>;
};
const Stack = createStackNavigator();

test('entries are kept when Android unmounts the screens, and deleted when the user leaves', () => {
  const store = keepingStore(stateOf('trainer'));
  // A new container starts at "Pets", so the form must be pushed at each opening.
  const open = () => {
    const { unmount } = render(
      <Provider store={store}>
        <NavigationContainer ref={navigationRef}>
          <Stack.Navigator screenOptions={{ animation: 'none' }}>
            <Stack.Screen name="Pets">{() => null}</Stack.Screen>
            <Stack.Screen name="Form" component={Form} />
          </Stack.Navigator>
        </NavigationContainer>
      </Provider>,
    );
    act(() => navigationRef.dispatch(StackActions.push('Form')));
    return unmount;
  };
  const takeAway = open();
  fireEvent.press(screen.getByText('no name'));
  // This unmounts the container too. `navigationRef` then no longer holds the container that
  // `whenClosed` remembered, so `end` isn't called.
  takeAway();
  open();
  expect(screen.getByText('Max')).toBeOnTheScreen();

  // The container stays mounted here, and `beforeRemove` ends the form's work.
  act(() => navigationRef.dispatch(StackActions.pop()));
  expect(store.getState().workflowState.byKey).toEqual({});
});
