import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useLinkColors } from '@/ui/buttons/linkColors';
import { Touchable } from '@/ui/buttons/Touchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { Cp } from '@/ui/text/Typography';

type Props = {
  text?: string;
  leftIcon?: ImageSourcePropType;
  /** Called when the banner is pressed. Without it the banner isn't a button. */
  onBannerPress?: () => void;
  rightButtonComponent?: () => ReactNode;
  /** The colour of the border and the icon. */
  color?: string;
};

/** An outlined banner for a message that needs the user's attention. */
export const Banner = ({ text = '', leftIcon, onBannerPress, rightButtonComponent, color }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { textColor } = useLinkColors({ textColor: color });
  return (
    <Touchable
      accessibilityRole={onBannerPress && 'button'}
      disabled={!onBannerPress}
      onPress={onBannerPress}
      style={[styles.banner, { borderColor: textColor }]}
    >
      {leftIcon && <Image source={leftIcon} style={styles.icon} tintColor={textColor} />}
      <View style={styles.text}>
        {allowTotalRedesign ? <Cp>{text}</Cp> : <AnimatedLabel style={styles.title}>{text}</AnimatedLabel>}
      </View>
      {rightButtonComponent?.()}
    </Touchable>
  );
};

const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'center', borderWidth: 1, borderRadius: 10 },
  icon: { width: 18, height: 18, marginLeft: 10 },
  text: { flex: 1, marginVertical: 5, marginLeft: 10 },
  title: { fontSize: 13 },
});
