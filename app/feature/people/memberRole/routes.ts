import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  ChangeClientRole: { screen: lazyScreen(() => import('./screens/ChangeMemberRoleScreen'), 'ChangeMemberRoleScreen') },
  ActivateAsBasicScreen: {
    screen: lazyScreen(() => import('./screens/ActivateAsBasicScreen'), 'ActivateAsBasicScreen'),
  },
  AssignToScreen: { screen: lazyScreen(() => import('./screens/AssignToScreen'), 'AssignToScreen') },
  ChangeClientLocation: {
    screen: lazyScreen(() => import('./screens/ChangeMemberLocationScreen'), 'ChangeMemberLocationScreen'),
  },
  ChangeClientTrainer: {
    screen: lazyScreen(() => import('./screens/ChangeMemberTrainerScreen'), 'ChangeMemberTrainerScreen'),
  },
  SelectClientType: {
    screen: lazyScreen(() => import('./screens/SelectClientType'), 'SelectClientType'),
    options: { title: 'Access' },
  },
};
