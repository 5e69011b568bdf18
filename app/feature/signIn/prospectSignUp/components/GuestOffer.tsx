/*
 * Shows a text with the name of the app and a button that opens the guest sign-up, or nothing
 * while the store says that guests can't sign up. The decision is read through a selector, so the
 * offer appears as soon as a response from the server changes the store.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { useTheme } from '@/common/theme/theme';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { SecondaryButton } from '@/feature/signIn/prospectSignUp/components/SecondaryButton';
import { prospectSignUpSelectors } from '@/feature/signIn/prospectSignUp/selectors';
import { getTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The button to sign up as a guest. Shown only if the server offers this. */
export function GuestOffer() {
  const dispatch = useDispatch();
  const color = getTextColor(useTheme());
  // This is the last hook of the component, and it has to stay so: a hook below the early return
  // would run in some renders and not in others, which React doesn't allow.
  if (!useAppSelector(prospectSignUpSelectors.checkProspectSignUpEnabled)) return null;
  return (
    <View style={styles.offer}>
      <AnimatedLabel style={[styles.text, { color }]}>
        {strings.prospectSignUp.signUpText(WhiteLabel.appName())}
      </AnimatedLabel>
      <SecondaryButton
        onPress={() => dispatch(navigateTo(RouteNames.ProspectSignUp))}
        text={strings.prospectSignUp.signUpButton}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  offer: { alignItems: 'center', gap: 12 },
  text: { fontSize: 15, lineHeight: 21, textAlign: 'center' },
});
