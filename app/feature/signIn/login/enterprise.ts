import { RouteNames } from '@/common/navigation/routeNames';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import { EXTERNAL_ACCOUNT } from '@/feature/signIn/login/types';
import { system } from '@/platform/system/system';

/** The bundle ids of editions for companies with their own accounts. */
const List = { harbrook: 'com.harbrook.clubs' } as const;

/** The constants for the club company's edition. */
const Harbrook = {
  TYPE: EXTERNAL_ACCOUNT,
  choices: [
    { id: EXTERNAL_ACCOUNT.MEMBER, text: 'Member' },
    { id: EXTERNAL_ACCOUNT.TRAINER, text: 'Trainer' },
  ],
  /** Opens the company's member app and asks it to sign the member in here. */
  openLink: 'harbrookmember://open?action=quillmoorSignIn',
  downloadLink: system.isIOS
    ? 'https://apps.apple.com/app/harbrook-member/id1000000001'
    : 'https://play.google.com/store/apps/details?id=com.harbrook.member',
  forgotPasswordLink: 'https://www.harbrook.com/account/forgot-password',
} as const;

export const Enterprise = {
  List,
  Harbrook,
  Routes: {
    /** Returns the route of this edition's login screen. */
    loginScreen() {
      if (!WhiteLabel.isCustomThemedApp) return RouteNames.LoginScreen;
      return WhiteLabel.appCode() === List.harbrook
        ? RouteNames.EnterpriseHarbrookLogin
        : RouteNames.ProspectSignUpLogin;
    },
  },
};

declare module '@/core/store/state' {
  interface Services {
    Enterprise: typeof Enterprise;
  }
}
