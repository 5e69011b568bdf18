/*
 * Maps two route names to screens given as dynamic imports, so that `lazyScreen` can defer loading
 * them.
 */
import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  LoginScreen: { screen: lazyScreen(() => import('./screens/Login'), 'Login') },
  Tos: { screen: lazyScreen(() => import('./screens/Tos'), 'Tos') },
};
