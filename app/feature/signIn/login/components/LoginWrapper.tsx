/*
 * Connects `LoginPanel` to the store by turning its callbacks into dispatched actions: a changed
 * address starts the lookup of businesses, a forgotten password navigates to the reset screen, and
 * signing in sends the form. The panel holds the form's state and rejects empty fields before it
 * calls `onSignIn`, so nothing is checked here. The logo and heading go in as `title`, above the
 * form, while the help link and the sign-up block are children and land below the password link.
 */
import { Image, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { checkMultipleGroups, loginUser } from '@/feature/signIn/login/actions';
import { HavingTrouble } from '@/feature/signIn/login/components/HavingTrouble';
import { loginImages } from '@/feature/signIn/login/components/images';
import { LoginPanel } from '@/feature/signIn/login/components/LoginPanel';
import { SignUp } from '@/feature/signIn/login/components/SignUp';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The login panel of the standard edition. */
export function LoginWrapper() {
  // Needs the store's provider above it, as do `SignUp` and the panel's selectors.
  const dispatch = useDispatch();
  return (
    <LoginPanel
      onEmailChange={(email) => dispatch(checkMultipleGroups(email))}
      onForgotPassword={(email) => dispatch(navigateTo(RouteNames.ResetPassword, { email }))}
      onSignIn={(form) => dispatch(loginUser(form))}
      title={
        <View style={styles.title}>
          <Image source={loginImages.logo} style={styles.logo} />
          <AnimatedLabel accessibilityRole="header" style={styles.titleText}>
            {strings.loginScreen.title}
          </AnimatedLabel>
        </View>
      }
    >
      <HavingTrouble />
      <SignUp />
    </LoginPanel>
  );
}

const styles = StyleSheet.create({
  title: { alignItems: 'center', gap: 12 },
  logo: { width: 200, height: 52 },
  titleText: { fontSize: 28, fontWeight: '500', color: colorTable.colors.dark },
});
