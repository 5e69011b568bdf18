import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  VideoCall: {
    screen: lazyScreen(() => import('./screens/VideoCallScreen'), 'VideoCallScreen'),
    options: { title: 'Video call' },
  },
};
