import { Image, StyleSheet, View } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { type ProfileImageName, profileImages } from '@/feature/people/profile/images';
import { Touchable } from '@/ui/buttons/Touchable';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { title: string; imageType: ProfileImageName; onClick: () => void; disable?: boolean };

/** A round button with a title below. */
export const SocialSectionButton = ({ title, imageType, onClick, disable = false }: Props) => {
  const color = getButtonLinkTextColor(useTheme());
  return (
    <Touchable disabled={disable} onPress={onClick} style={[styles.button, disable && styles.disabled]}>
      <View style={[styles.circle, { borderColor: color }]}>
        <Image resizeMode="contain" source={profileImages[imageType]} style={[styles.icon, { tintColor: color }]} />
      </View>
      <AnimatedLabel numberOfLines={1} style={[styles.title, { color }]}>
        {title}
      </AnimatedLabel>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  button: { alignItems: 'center', minWidth: 72 },
  disabled: { opacity: 0.5 },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 48,
    height: 48,
    borderWidth: 1,
    borderRadius: 24,
  },
  icon: { width: 24, height: 24 },
  title: { marginTop: 6, fontSize: 14 },
});
