/*
 * Puts the login form together with an offer for guests, and turns what the user does into
 * actions. It keeps no form state: `LoginPanel` passes the email or the form to the callbacks,
 * which dispatch it. The sign-up status is requested separately, when the screen appears.
 */
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { strings } from '@/core/strings/strings';
import { checkMultipleGroups, loginUser } from '@/feature/login/actions';
import { HavingTrouble } from '@/feature/login/components/HavingTrouble';
import { LoginIntro } from '@/feature/login/components/LoginIntro';
import { LoginOverlay } from '@/feature/login/components/LoginOverlay';
import { LoginPanel } from '@/feature/login/components/LoginPanel';
import { checkProspectSignUpStatus } from '@/feature/prospectSignUp/actions';
import { GuestOffer } from '@/feature/prospectSignUp/components/GuestOffer';
import { TopBarLogo } from '@/feature/prospectSignUp/components/TopBarLogo';

/** The login screen of the editions whose business may take guests. */
export function ProspectSignUpLogin() {
  const dispatch = useDispatch();
  // `dispatch` stays the same for the same store, so this runs once each time the screen is
  // mounted, and not on each render.
  useEffect(() => {
    dispatch(checkProspectSignUpStatus());
  }, [dispatch]);

  return (
    <LoginOverlay>
      <LoginIntro>
        <LoginPanel
          forgotPasswordText={strings.prospectSignUp.forgotPasswordButton}
          onEmailChange={(email) => dispatch(checkMultipleGroups(email))}
          onForgotPassword={(email) => dispatch(navigateTo(RouteNames.ResetPassword, { email }))}
          onSignIn={(form) => dispatch(loginUser(form))}
          title={<TopBarLogo height={78} width={300} />}
        >
          <HavingTrouble />
          <GuestOffer />
        </LoginPanel>
      </LoginIntro>
    </LoginOverlay>
  );
}
