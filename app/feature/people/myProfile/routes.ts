import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  Certifications: { screen: lazyScreen(() => import('./screens/Certifications'), 'Certifications') },
  EarnFreeMonths: { screen: lazyScreen(() => import('./screens/EarnFreeMonths'), 'EarnFreeMonths') },
  EditProfile: {
    screen: lazyScreen(() => import('./screens/EditProfile'), 'EditProfile'),
    options: { title: 'Edit profile' },
  },
  EditProfileReimagine: {
    screen: lazyScreen(() => import('./screens/EditProfileReimagine'), 'EditProfileReimagine'),
    options: { title: 'Edit profile' },
  },
  MyProfile: { screen: lazyScreen(() => import('./screens/ClientProfile'), 'ClientProfile') },
};
