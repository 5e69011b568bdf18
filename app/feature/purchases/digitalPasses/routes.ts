import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  DigitalPasses: {
    screen: lazyScreen(() => import('./screens/DigitalPasses'), 'DigitalPasses'),
    options: { title: 'Membership pass' },
  },
};
