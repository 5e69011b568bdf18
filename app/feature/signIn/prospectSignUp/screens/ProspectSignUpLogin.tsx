/*
 * Builds the login panel with a sign-up offer for guests below it, and asks for the sign-up status
 * when it is mounted. The panel reports what the user does through callbacks, and the callbacks
 * turn this into store actions or navigation. The screen keeps no state of its own.
 */
import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { strings } from '@/core/strings/strings';
import { checkMultipleGroups, loginUser } from '@/feature/signIn/login/actions';
import { HavingTrouble } from '@/feature/signIn/login/components/HavingTrouble';
import { LoginIntro } from '@/feature/signIn/login/components/LoginIntro';
import { LoginOverlay } from '@/feature/signIn/login/components/LoginOverlay';
import { LoginPanel } from '@/feature/signIn/login/components/LoginPanel';
import { checkProspectSignUpStatus } from '@/feature/signIn/prospectSignUp/actions';
import { GuestOffer } from '@/feature/signIn/prospectSignUp/components/GuestOffer';
import { TopBarLogo } from '@/feature/signIn/prospectSignUp/components/TopBarLogo';

/** The login screen of editions in which guests may be able to sign up. */
export function ProspectSignUpLogin() {
  const dispatch = useDispatch();
  // `dispatch` stays the same for the same store, so this runs once per mount and not at every
  // render.
  useEffect(() => {
    dispatch(checkProspectSignUpStatus());
  }, [dispatch]);

  // None of these callbacks waits for a result. `checkMultipleGroups` is dispatched each time the
  // panel reports an email address, and the address is handed on to the password reset as a route
  // param.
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
