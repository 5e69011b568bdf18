import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { OverlayTheme } from '@/common/theme/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { text: string; icon: ImageSourcePropType; onPress: () => void; theme?: OverlayTheme };

/** Shows the current choice on an onboarding page. A press lets the user change it. */
export const OnBoardingExtraButton = ({ text, icon, onPress, theme }: Props) => {
  // In the redesigned look the colour of the buttons is too bright for text. So this uses the colour of links.
  const color = getButtonLinkTextColor(theme ?? {}, colorTable.colors.blue2);
  return (
    <Touchable onPress={onPress} style={[styles.box, { borderColor: color }]}>
      <Image source={icon} style={[styles.icon, { tintColor: color }]} />
      <AnimatedLabel numberOfLines={1} style={[styles.text, { color }]}>
        {text}
      </AnimatedLabel>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    width: 280,
    minHeight: 44,
    marginTop: 16,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 8,
  },
  icon: { width: 25, height: 25 },
  // The margin on one side is as wide as the icon on the other, so that the text is in the middle of the box.
  text: { flex: 1, marginRight: 25, paddingHorizontal: 8, fontSize: 16, fontWeight: '700', textAlign: 'center' },
});
