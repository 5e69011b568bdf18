/*
 * Asks for an email address, checks it on the device and passes it on to the list of clubs as a
 * navigation parameter. The address lives in local state, which the embedded login form updates on
 * each change. The store supplies the loading state and decides which look of the list opens.
 * Guests who already have an account can go to the login screen instead, which is recorded as
 * leaving the sign-up.
 */
import { type ReactNode, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { LoginColumn } from '@/feature/signIn/login/components/LoginColumn';
import { LoginForm } from '@/feature/signIn/login/components/LoginForm';
import { SecondaryButton } from '@/feature/signIn/prospectSignUp/components/SecondaryButton';
import { prospectSignUpSelectors } from '@/feature/signIn/prospectSignUp/selectors';
import { alert } from '@/platform/alert/alert';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { isEmail } from '@/ui/inputs/inputValidators';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { getTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { alreadyHaveAccount, continue: goOn, errors, logInButton } = strings.prospectSignUp;

/** The form for a guest's email address. It continues with the list of clubs. */
export function SignUp({ TitleComponent }: { TitleComponent?: ReactNode }) {
  const dispatch = useDispatch();
  const color = getTextColor(useTheme());
  const inProgress = useAppSelector(prospectSignUpSelectors.checkProspectSignUpProgress);
  // Read here rather than on the next screen, because the two looks are separate routes and the
  // choice has to be made before navigating.
  const isRedesigned = useAppSelector(prospectSignUpSelectors.isProspectFeaturePresetRedesigned);
  const [email, setEmail] = useState('');

  const submit = () => {
    // Comes first, so that the keyboard is closed in both outcomes, before the message or the list
    // of clubs appears.
    Keyboard.dismiss();
    // An invalid address ends the function here, so the list of clubs can rely on an address that
    // passed this check.
    if (!isEmail(email)) {
      const [title, message] = [errors.titles.emailValidation, errors.messages.emailValidation];
      return alert.show({ title, message, cancelable: true });
    }
    const findClub = isRedesigned ? RouteNames.ProspectFindClubReImagine : RouteNames.ProspectFindClub;
    // The address travels only as a parameter of the route; nothing is stored or sent at this
    // point.
    dispatch(navigateTo(findClub, { email }));
  };
  // The event is dispatched before the navigation, and the test of this component expects that
  // order.
  const signIn = () => {
    dispatch(qlUsageThrowEvent(EVENT_ACTION.ABANDON_PROSPECT_SIGN_UP_LOG_IN_BUTTON));
    dispatch(navigateTo(RouteNames.ProspectSignUpLogin));
  };

  // Both the form's own submission and the button call `submit`, which reads the address from the
  // state. The form is reused from the login, so its password field is switched off. The loading
  // indicator comes last, so that it is drawn above the form.
  return (
    <View style={styles.panel}>
      <LoginColumn>
        {TitleComponent ?? <AnimatedLabel style={styles.title}>{strings.loginScreen.title}</AnimatedLabel>}
        <LoginForm
          loginHint={strings.loginScreen.emailHint}
          onFormChange={(form) => setEmail(form.email)}
          onSubmit={submit}
          showPasswordInput={false}
        />
        <PrimaryButton buttonStyle={styles.button} onPress={submit} text={goOn} />
        <View style={styles.signIn}>
          <AnimatedLabel style={[styles.text, { color }]}>{alreadyHaveAccount}</AnimatedLabel>
          <SecondaryButton onPress={signIn} text={logInButton} />
        </View>
      </LoginColumn>
      <FullScreenLoader inProgress={inProgress} />
    </View>
  );
}

/**
 * The fixed width of the button is capped at 94%, so that it still fits on narrow screens.
 */
const styles = StyleSheet.create({
  panel: { flex: 1 },
  title: { fontSize: 36, color: colorTable.colors.lightBlue },
  button: { width: 300, maxWidth: '94%', height: 48 },
  signIn: { alignItems: 'center', gap: 12, marginTop: 16 },
  text: { fontSize: 15 },
});
