/*
 * Shows two lines of text and an outlined button for visitors without an account. A press opens
 * the sign-up page outside this screen's navigation and reports the press as a usage event.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { appConstants } from '@/core/server/constants';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { isCoach, signUpText, buttonText } = strings.loginScreen.signUp;

/** Opens the web page on which coaches create an account for their business. */
export function SignUp() {
  const dispatch = useDispatch();
  // Colours both the border and the text. The button's background is transparent, so this colour
  // alone makes it visible.
  const color = getButtonColor(useTheme());
  // Doesn't wait for the link: the event is dispatched right after the request to open the page,
  // so it counts presses and not pages that were really opened.
  const signUp = () => {
    externalLinks.openLink(appConstants.signUpLink);
    dispatch(qlUsageThrowEvent(EVENT_ACTION.SIGN_UP));
  };
  return (
    <View style={styles.block}>
      <AnimatedLabel style={styles.text}>{isCoach}</AnimatedLabel>
      <AnimatedLabel style={styles.text}>{signUpText}</AnimatedLabel>
      <StyledButton
        buttonStyle={[styles.button, { borderColor: color }]}
        onPress={signUp}
        testID={TEST_ID.LOGIN_SCREEN.SIGN_UP}
        text={buttonText}
        textStyle={{ color }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center' },
  text: { fontSize: 15, lineHeight: 21, textAlign: 'center', color: colorTable.colors.gray1 },
  button: { marginTop: 8, borderWidth: 1, backgroundColor: 'transparent' },
});
