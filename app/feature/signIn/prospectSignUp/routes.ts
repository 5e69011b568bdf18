/*
 * Registers the guest sign-up screens with their titles, each behind a function that imports its
 * module only when called. The older and ReImagine variants of a step are separate routes with the
 * same title, and `getClubOnlineCampaignsEpic` chooses between the two set-up forms when it
 * navigates.
 */
import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

/**
 * A key can differ from its module and component name: `ProspectFindClub` loads `FindClub`.
 * Renaming a screen file therefore means changing the import path, not necessarily the key.
 */
export const routes: RouteTable = {
  ProspectSignUpLogin: {
    screen: lazyScreen(() => import('./screens/ProspectSignUpLogin'), 'ProspectSignUpLogin'),
    options: { title: 'Sign in' },
  },
  ProspectSignUp: {
    screen: lazyScreen(() => import('./screens/ProspectSignUp'), 'ProspectSignUp'),
    options: { title: 'Guest sign-up' },
  },
  ProspectEmailConfirmation: {
    screen: lazyScreen(() => import('./screens/EmailConfirmation'), 'EmailConfirmation'),
    options: { title: 'Confirm your email' },
  },
  ProspectUserSetup: {
    screen: lazyScreen(() => import('./screens/UserSetup'), 'UserSetup'),
    options: { title: 'Your details' },
  },
  ProspectFindClub: {
    screen: lazyScreen(() => import('./screens/FindClub'), 'FindClub'),
    options: { title: 'Select your preferred club' },
  },
  AgreementsScreen: {
    screen: lazyScreen(() => import('./screens/AgreementsScreen'), 'AgreementsScreen'),
    options: { title: 'Terms and conditions' },
  },
  ProspectUserSetupReImagine: {
    screen: lazyScreen(() => import('./screens/UserSetupReImagine'), 'UserSetupReImagine'),
    options: { title: 'Your details' },
  },
  ProspectFindClubReImagine: {
    screen: lazyScreen(() => import('./screens/FindClubReImagine'), 'FindClubReImagine'),
    options: { title: 'Select your preferred club' },
  },
};
