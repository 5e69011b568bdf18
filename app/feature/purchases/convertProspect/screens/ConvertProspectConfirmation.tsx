/*
 * Draws one confirmation message in two designs and picks between them with the
 * `allowTotalRedesign` flag. The flag swaps the button component, turns the page dark with light
 * text, and replaces the picture above the title with a wide one behind a gradient. The texts and
 * the button's action are the same in both designs. Nothing is loaded or stored here; the button
 * just dispatches `popToTop`.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { Image, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useDispatch } from 'react-redux';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { popToTop } from '@/common/navigation/actions';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { convertProspectImages as images } from '@/feature/purchases/convertProspect/images';
import { XolStyledButton } from '@/ui/buttons/reimagine/XolStyledButton';
import { StyledButton } from '@/ui/buttons/StyledButton';
import { column } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { confirmationDescription, confirmationTitle, getStarted } = strings.convertProspect;
const { black, dark, gradientColor1, gradientColor2, gradientColor3, gray3, white } = colorTable.colors;

/** The screen that welcomes a new member. */
export const ConvertProspectConfirmation = () => {
  const dispatch = useDispatch();
  const { allowTotalRedesign } = useFeatureFlags();
  const start = () => dispatch(popToTop());
  // With the flag off this is `false`, which React Native skips in a style array, so the texts
  // keep their own colours. It must stay last in those arrays, because later styles win.
  const light = allowTotalRedesign && styles.light;
  // Both components must accept `buttonStyle`, `onPress` and `text`, since the same props go to
  // whichever is chosen.
  const Button = allowTotalRedesign ? XolStyledButton : StyledButton;
  return (
    <View style={[styles.screen, allowTotalRedesign && styles.night]}>
      <HideTalkingHead />
      {allowTotalRedesign && (
        <>
          <Image resizeMode="cover" source={images.confirmationBg} style={styles.picture} />
          <LinearGradient
            colors={[gradientColor1, gradientColor2, gradientColor3, black]}
            locations={[0, 0.75, 0.95, 1]}
            style={[StyleSheet.absoluteFill, styles.shade]}
          />
        </>
      )}
      <SafeAreaView style={[styles.content, allowTotalRedesign && styles.low]}>
        {!allowTotalRedesign && <Image source={images.convertConfirm} />}
        <AnimatedLabel accessibilityRole="header" style={[styles.title, light]}>
          {confirmationTitle}
        </AnimatedLabel>
        <AnimatedLabel style={[styles.text, light]}>{confirmationDescription}</AnimatedLabel>
        <Button buttonStyle={styles.button} onPress={start} text={getStarted} />
      </SafeAreaView>
    </View>
  );
};

/**
 * `picture` and `shade` share the height of 46% so that the gradient covers the picture exactly:
 * on a screen 800 high both end at 368. The gradient ends in black, the colour of `night`, so the
 * picture fades into the page.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  night: { backgroundColor: black },
  picture: { position: 'absolute', top: 0, width: '100%', height: '46%' },
  shade: { height: '46%' },
  content: { ...column, flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 24 },
  low: { justifyContent: 'flex-end', paddingBottom: 64 },
  title: { fontSize: 28, lineHeight: 36, fontWeight: 'bold', textAlign: 'center', color: dark },
  text: { fontSize: 16, lineHeight: 24, textAlign: 'center', color: gray3 },
  light: { color: white },
  button: { alignSelf: 'stretch', marginTop: 16 },
});
