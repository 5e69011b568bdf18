import type { ReactNode } from 'react';
import { type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { buttonIcons } from '@/ui/buttons/images';

type Props = {
  children: ReactNode;
  visibleLeft: boolean;
  visibleRight: boolean;
  onPressLeft: () => void;
  onPressRight: () => void;
};

type ArrowProps = { side: 'left' | 'right'; icon: ImageSourcePropType; label: string; onPress: () => void };
const Arrow = ({ side, icon, label, onPress }: ArrowProps) => (
  <View pointerEvents="box-none" style={[styles.arrow, { [side]: 16 }]}>
    <ImageButton accessibilityLabel={label} hitSlop={30} icon={icon} onPress={onPress} style={styles.image} />
  </View>
);

/** Shows arrows above the pages of a call, for users who don't swipe. */
export const PageToggle = ({ children, visibleLeft, visibleRight, onPressLeft, onPressRight }: Props) => (
  <View style={styles.content}>
    {children}
    {visibleLeft && <Arrow icon={buttonIcons.leftArrow} label="Previous page" onPress={onPressLeft} side="left" />}
    {visibleRight && <Arrow icon={buttonIcons.rightArrow} label="Next page" onPress={onPressRight} side="right" />}
  </View>
);

const styles = StyleSheet.create({
  content: { flex: 1 },
  arrow: { position: 'absolute', top: 0, bottom: 0, justifyContent: 'center' },
  image: { tintColor: colors.white },
});
