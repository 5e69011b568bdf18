/*
 * Wraps the title in an outlined `PillButton`. The pill has no fill, so the banner's colour shows
 * through it.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { PillButton, type PillButtonProps } from '@/ui/banners/PillButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { white } = colorTable.colors;

/** The button of an `ErrorNotificationBanner`. */
export const BannerButton = ({ containerStyle, ...rest }: PillButtonProps) => (
  <PillButton {...rest} containerStyle={[styles.wrapper, containerStyle]} style={styles.pill}>
    <AnimatedLabel style={styles.title}>{rest.title}</AnimatedLabel>
  </PillButton>
);

/**
 * The borders take 2 of the pill's 20 points, which leaves exactly the 18 of the title's line
 * height.
 */
const styles = StyleSheet.create({
  wrapper: { marginRight: 4 },
  pill: { height: 20, borderWidth: 1, borderColor: white },
  title: { color: white, fontSize: 12, lineHeight: 18 },
});
