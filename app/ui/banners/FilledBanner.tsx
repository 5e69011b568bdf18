import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

type Props = {
  icon: ImageSourcePropType;
  right: ReactNode;
  rightStyle?: StyleProp<ViewStyle>;
  style: StyleProp<ViewStyle>;
  /** The text of the banner. */
  children: ReactNode;
};

/** A coloured row with an icon, a text and a component at the right. The warning banners are built from it. */
export const FilledBanner = ({ icon, right, rightStyle, style, children }: Props) => (
  <View style={[styles.banner, style]}>
    <Image source={icon} style={styles.icon} />
    <View style={styles.text}>{children}</View>
    <View style={[styles.right, rightStyle]}>{right}</View>
  </View>
);

const styles = StyleSheet.create({
  banner: { flexDirection: 'row' },
  icon: { alignSelf: 'center', marginRight: 8, marginLeft: 12 },
  text: { flex: 1, justifyContent: 'center' },
  right: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', height: '100%' },
});
