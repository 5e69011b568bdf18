/*
 * Shows a title and a sentence with the guest's email address, centred on the login background.
 * The address comes from the route params, so whoever navigates here has to pass it. The back
 * button in the transparent header is the one control that the screen itself adds.
 */
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { LoginBackground } from '@/feature/signIn/login/components/LoginBackground';
import { LoginOverlay } from '@/feature/signIn/login/components/LoginOverlay';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { getTextColor } from '@/ui/navbar/themeColorGetters';
import { EDGE } from '@/ui/screen/safeArea';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * Both are read once, when the module is loaded. The title is finished text, while
 * `confirmEmailText` is a function that puts the address into the sentence.
 */
const { confirmEmailText, confirmEmailTitle } = strings.prospectSignUp;

/** Asks a guest to check their email. */
export function EmailConfirmation({ route }: { route: { params: { email: string } } }) {
  // The colour depends on the theme, so it is worked out at render and added after the static
  // style in each label.
  const color = getTextColor(useTheme(), colorTable.colors.white);
  return (
    <LoginBackground>
      <LoginOverlay>
        <Header {...buildHeaderProps({ headerLeft: <BackButton />, headerTransparent: true })} />
      </LoginOverlay>
      <SafeAreaView edges={[EDGE.BOTTOM]} style={styles.content}>
        <AnimatedLabel style={[styles.title, { color }]}>{confirmEmailTitle}</AnimatedLabel>
        <AnimatedLabel style={[styles.text, { color }]}>{confirmEmailText(route.params.email)}</AnimatedLabel>
      </SafeAreaView>
    </LoginBackground>
  );
}

/**
 * The side padding takes 48 from the width, so `maxWidth` has an effect only from 528 upwards. At
 * 390, the text gets 342.
 */
const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, paddingHorizontal: 24 },
  title: { fontSize: 35, fontWeight: '700', textAlign: 'center' },
  text: { maxWidth: 480, fontSize: 17, lineHeight: 24, textAlign: 'center' },
});
