import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';

/** The screen that the app opens with. */
export const firstRoute = (state: RootState): RouteName => {
  if (!User.isSignedIn(state)) return RouteNames.LoginScreen;
  if (User.isSwitchIntoSession(state)) return RouteNames.SessionMain;
  return User.isTrainer(state) ? RouteNames.TrainerMain : RouteNames.Main;
};
