import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { Enterprise } from '@/feature/signIn/login/enterprise';
import { homeRoute, isLoginSequenceOpen } from '@/feature/signIn/loginSequence/selectors';

/** The first screen of the app. Continues an unfinished sign-in, or a trainer's work in a client's account. */
export const firstRoute = (state: RootState): RouteName => {
  if (!User.isSignedIn(state)) return Enterprise.Routes.loginScreen();
  if (isLoginSequenceOpen(state)) return RouteNames.LoginSequence;
  return User.isSwitchIntoSession(state) ? RouteNames.SessionMain : homeRoute(state);
};
