import { Image, type ImageSourcePropType, StyleSheet } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export type ClientMenuButtonProps = { title: string; buttonIcon: ImageSourcePropType; onPress: () => void };

/** A button in the drawer, below the row of the client to whom it belongs. */
export const ClientMenuButton = ({ title, buttonIcon, onPress }: ClientMenuButtonProps) => {
  const color = getButtonLinkTextColor(useTheme());
  return (
    <Touchable onPress={onPress} style={[styles.button, { borderColor: color }]}>
      <Image resizeMode="contain" source={buttonIcon} style={[styles.icon, { tintColor: color }]} />
      <AnimatedLabel style={[styles.text, { color }]}>{title}</AnimatedLabel>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    width: 200,
    minHeight: 36,
    marginTop: 14,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 18,
  },
  icon: { width: 20, height: 20, marginRight: 8 },
  text: { fontSize: 13, fontWeight: 'bold' },
});
