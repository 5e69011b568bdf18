import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';
import { Login } from '@/feature/signIn/login/screens/Login';

export const routes: RouteTable = {
  // The login screen isn't loaded lazily, because the app starts with it.
  LoginScreen: { screen: lazyScreen(async () => ({ Login }), 'Login'), options: { title: 'Sign in' } },
  Tos: { screen: lazyScreen(() => import('./screens/Tos'), 'Tos'), options: { title: 'Terms of service' } },
};
