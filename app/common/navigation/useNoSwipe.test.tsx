import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { PanGestureHandler } from 'react-native-gesture-handler';
import { navigateTo } from '@/common/navigation/actions';
import { dispatchAction, navigationRef } from '@/common/navigation/navigationService';
import { RootStack } from '@/common/navigation/RootStack';
import { useNoSwipe } from '@/common/navigation/useNoSwipe';

/** The width of the screen in tests. */
const WIDTH = 320;

let setHolds: (count: number) => void;
const Held = () => {
  const [count, setCount] = useState(0);
  setHolds = setCount;
  useNoSwipe(count > 1);
  useNoSwipe(count > 0);
  return null;
};

test('a screen can be swiped away again once no component prevents it, but never if its route forbids it', () => {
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
    return [0, 2, 1, 0].map((count) => {
      act(() => setHolds(count));
      return canSwipe();
    });
  });
  expect(swipes).toEqual([
    [true, false, false, true],
    [false, false, false, false],
  ]);
});
