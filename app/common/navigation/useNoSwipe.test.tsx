import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { PanGestureHandler } from 'react-native-gesture-handler';
import { navigateTo } from '@/common/navigation/actions';
import { dispatchAction, navigationRef } from '@/common/navigation/navigationService';
import { RootStack } from '@/common/navigation/RootStack';
import { useNoSwipe } from '@/common/navigation/useNoSwipe';

/** Of the screen that tests draw on. */
const WIDTH = 320;

let hold: (isHeld: boolean) => void;
const Held = () => {
  const [isHeld, setHeld] = useState(false);
  hold = setHeld;
  useNoSwipe(isHeld);
  return null;
};

test('a screen that was held can be swiped away again, but not where its route forbids it', () => {
  render(
    <NavigationContainer ref={navigationRef}>
      <RootStack
        initialRouteName="Main"
        routes={{
          Main: { screen: Held },
          Profile: { screen: Held },
          RPE: { screen: Held, options: { gestureEnabled: false } },
        }}
      />
    </NavigationContainer>,
  );
  const canSwipe = () => {
    const { enabled, hitSlop } = screen.UNSAFE_getAllByType(PanGestureHandler).at(-1)?.props ?? {};
    return enabled && hitSlop.right > -WIDTH;
  };
  const swipes = (['Profile', 'RPE'] as const).map((name) => {
    act(() => dispatchAction(navigateTo(name, {} as never)));
    return [false, true, false].map((isHeld) => {
      act(() => hold(isHeld));
      return canSwipe();
    });
  });
  expect(swipes).toEqual([
    [true, false, true],
    [false, false, false],
  ]);
});
