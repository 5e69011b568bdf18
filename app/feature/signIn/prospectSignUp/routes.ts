import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  ProspectSignUpLogin: { screen: lazyScreen(() => import('./screens/ProspectSignUpLogin'), 'ProspectSignUpLogin') },
  ProspectSignUp: { screen: lazyScreen(() => import('./screens/ProspectSignUp'), 'ProspectSignUp') },
  ProspectEmailConfirmation: { screen: lazyScreen(() => import('./screens/EmailConfirmation'), 'EmailConfirmation') },
  ProspectUserSetup: { screen: lazyScreen(() => import('./screens/UserSetup'), 'UserSetup') },
  ProspectFindClub: { screen: lazyScreen(() => import('./screens/FindClub'), 'FindClub') },
  AgreementsScreen: { screen: lazyScreen(() => import('./screens/AgreementsScreen'), 'AgreementsScreen') },
  ProspectUserSetupReImagine: {
    screen: lazyScreen(() => import('./screens/UserSetupReImagine'), 'UserSetupReImagine'),
  },
  ProspectFindClubReImagine: { screen: lazyScreen(() => import('./screens/FindClubReImagine'), 'FindClubReImagine') },
};
