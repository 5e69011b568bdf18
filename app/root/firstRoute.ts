import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { Enterprise } from '@/feature/login/enterprise';
import { homeRoute, isLoginSequenceOpen } from '@/feature/loginSequence/selectors';

/** The screen that the app opens with. A set-up that was cut short is taken up again. */
export const firstRoute = (state: RootState): RouteName => {
  if (!User.isSignedIn(state)) return Enterprise.Routes.loginScreen();
  return isLoginSequenceOpen(state) ? RouteNames.LoginSequence : homeRoute(state);
};
