import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { Enterprise } from '@/feature/signIn/login/enterprise';
import { homeRoute, isLoginSequenceOpen } from '@/feature/signIn/loginSequence/selectors';

/** The screen that the app opens with. A set-up that was cut short is taken up again, and so is a client's session. */
export const firstRoute = (state: RootState): RouteName => {
  if (!User.isSignedIn(state)) return Enterprise.Routes.loginScreen();
  if (isLoginSequenceOpen(state)) return RouteNames.LoginSequence;
  return User.isSwitchIntoSession(state) ? RouteNames.SessionMain : homeRoute(state);
};
