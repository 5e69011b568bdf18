import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { OverlayTheme } from '@/common/theme/types';
import { Touchable } from '@/ui/buttons/Touchable';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { text: string; icon: ImageSourcePropType; onPress: () => void; theme?: OverlayTheme };

/** Shows what has been chosen on a page, and leads to another choice. */
export const OnBoardingExtraButton = ({ text, icon, onPress, theme }: Props) => {
  // The buttons' own colour is too bright for a text in the redesigned look.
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
  // As far from the right edge as from the left, so that the text stands in the middle of the box.
  text: { flex: 1, marginRight: 25, paddingHorizontal: 8, fontSize: 16, fontWeight: '700', textAlign: 'center' },
});
