import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';
import { Login } from '@/feature/signIn/login/screens/Login';

export const routes: RouteTable = {
  // The app opens with it, so its code comes with the app's own.
  LoginScreen: { screen: lazyScreen(async () => ({ Login }), 'Login'), options: { title: 'Sign in' } },
  Tos: { screen: lazyScreen(() => import('./screens/Tos'), 'Tos'), options: { title: 'Terms of service' } },
};
