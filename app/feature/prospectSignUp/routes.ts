/*
 * Connects route names with the screens for signing up guests. Each screen's module is required
 * inside its function, so it is evaluated when the screen is first asked for and not when this
 * table is imported.
 */
import type { RouteTable } from '@/common/navigation/types';

/**
 * The paths must stay literal strings, because the bundler resolves `require` at build time.
 */
export const routes: RouteTable = {
  ProspectSignUpLogin: { getComponent: () => require('./screens/ProspectSignUpLogin').ProspectSignUpLogin },
  ProspectSignUp: { getComponent: () => require('./screens/ProspectSignUp').ProspectSignUp },
  ProspectEmailConfirmation: { getComponent: () => require('./screens/EmailConfirmation').EmailConfirmation },
  ProspectUserSetup: { getComponent: () => require('./screens/UserSetup').UserSetup },
  ProspectFindClub: { getComponent: () => require('./screens/FindClub').FindClub },
  AgreementsScreen: { getComponent: () => require('./screens/AgreementsScreen').AgreementsScreen },
  ProspectUserSetupReImagine: { getComponent: () => require('./screens/UserSetupReImagine').UserSetupReImagine },
  ProspectFindClubReImagine: { getComponent: () => require('./screens/FindClubReImagine').FindClubReImagine },
};
