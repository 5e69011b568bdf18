import { createNavigatorFactory } from '@react-navigation/native';
import { type StackNavigationOptions, TransitionPresets } from '@react-navigation/stack';
import type { ComponentType, ReactNode } from 'react';
import { AppNavigator } from '@/common/navigation/AppNavigator';
import type { RouteName } from '@/common/navigation/routeNames';
import { Scene } from '@/common/navigation/Scene';
import { getInterpolator } from '@/common/navigation/transitions';
import { type RouteParams, type RouteTable, TRANSITION_TYPES, type Transition } from '@/common/navigation/types';
import { ScreenContext } from '@/common/navigation/unsaved';
import { ScreenBoundary } from '@/core/recovery/ScreenBoundary';
import { isMotionReduced } from '@/platform/motion/motion';
import { stillTransition } from '@/platform/motion/stillTransition';
import { system } from '@/platform/system/system';

const Stack = createNavigatorFactory(AppNavigator)();

const optionsOf = ({ type, modal, disableGesture }: Transition): StackNavigationOptions => {
  const isStill = type === TRANSITION_TYPES.NONE;
  return {
    ...TransitionPresets.SlideFromRightIOS,
    headerShown: false,
    // Limits a screen to the height of the window. Only browsers need this: a long screen would grow beyond the window,
    // and its list would render every row.
    cardStyle: { flex: 1 },
    presentation: modal ? 'transparentModal' : 'card',
    animation: 'default',
    ...((isStill || isMotionReduced()) && stillTransition),
    cardStyleInterpolator: getInterpolator(type),
    gestureDirection: type === TRANSITION_TYPES.SLIDE_VERTICAL ? 'vertical' : 'horizontal',
    gestureEnabled: system.isIOS && !isStill && !disableGesture,
  };
};

type Props = {
  /** The route tables of all features, merged. */
  routes: RouteTable;
  initialRouteName: RouteName;
  /** Wraps each screen and receives the name of its route. */
  Frame?: ComponentType<{ name: string; children: ReactNode }>;
};

type Opened = { route: { key: string; name: string; opening?: string }; children: ReactNode };

const Bare = ({ children }: { children: ReactNode }) => children;

/** The app's root stack. */
export function RootStack({ routes, initialRouteName, Frame = Bare }: Props) {
  return (
    <Stack.Navigator
      initialRouteName={initialRouteName}
      screenLayout={({ route, children }: Opened) => (
        <Scene key={route.opening}>
          <ScreenContext value={route.key}>
            <ScreenBoundary screen={route.key}>
              <Frame name={route.name}>{children}</Frame>
            </ScreenBoundary>
          </ScreenContext>
        </Scene>
      )}
      screenOptions={({ route }: { route: { params?: RouteParams } }) => optionsOf(route.params?.transition ?? {})}
    >
      {Object.entries(routes).map(([name, { screen, options }]) => (
        <Stack.Screen key={name} name={name} component={screen} options={options} />
      ))}
    </Stack.Navigator>
  );
}
