import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  LoginSequence: {
    screen: lazyScreen(() => import('./screens/LoginSequence'), 'LoginSequence'),
    options: { title: 'Welcome' },
  },
};
