import {
  type ParamListBase,
  type StackActionHelpers,
  type StackNavigationState,
  type StackRouter,
  type StackRouterOptions,
  useLocale,
  useNavigationBuilder,
} from '@react-navigation/native';
import {
  type StackNavigationEventMap,
  type StackNavigationOptions,
  type StackNavigatorProps,
  StackView,
} from '@react-navigation/stack';
import { useLayoutEffect } from 'react';
import { AppRouter } from '@/common/navigation/appRouter';
import { followClient } from '@/common/navigation/keepClients';

/** A stack navigator that also handles the app's own navigation actions. */
export function AppNavigator({
  id,
  initialRouteName,
  children,
  layout,
  screenListeners,
  screenOptions,
  screenLayout,
  ...rest
}: StackNavigatorProps) {
  const { direction } = useLocale();
  const { render, ...built } = useNavigationBuilder<
    StackNavigationState<ParamListBase>,
    StackRouterOptions,
    StackActionHelpers<ParamListBase>,
    StackNavigationOptions,
    StackNavigationEventMap
  >(AppRouter as typeof StackRouter, {
    id,
    initialRouteName,
    children,
    layout,
    screenListeners,
    screenOptions,
    screenLayout,
  });
  const { state } = built;
  useLayoutEffect(() => followClient(state), [state]);
  return render(<StackView {...rest} {...built} direction={direction} />);
}
