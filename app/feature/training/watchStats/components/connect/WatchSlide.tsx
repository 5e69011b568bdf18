/*
 * Draws one card with a picture and up to three texts, used for both the info slides and the watch
 * faces. The card's content is the same in both cases, and `onPress` decides whether it is put in
 * a plain view or in a touchable that can be selected.
 */
import { Image, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { WatchSlideItem } from '@/feature/training/watchStats/watchSlides';
import { Touchable } from '@/ui/buttons/Touchable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * Shared, because `SlideRow` derives its snap distance from it and `WatchFacePicker` its classic
 * button width. A width set only in the styles here would make the row stop between slides.
 */
export const SLIDE_WIDTH = 222;

type Props = {
  slide: WatchSlideItem;
  /** True if this slide is selected. */
  isCurrent?: boolean;
  /**
   * Without it the slide is not pressable, and `isCurrent` has no effect.
   */
  onPress?: () => void;
};

export const WatchSlide = ({ slide: { picture, header, title, description }, isCurrent = false, onPress }: Props) => {
  const content = (
    <>
      <Image source={picture} style={styles.picture} />
      {header && <AnimatedLabel style={styles.header}>{header}</AnimatedLabel>}
      {title && <AnimatedLabel style={styles.title}>{title}</AnimatedLabel>}
      {description && <AnimatedLabel style={styles.description}>{description}</AnimatedLabel>}
    </>
  );
  if (!onPress) return <View style={styles.slide}>{content}</View>;
  return (
    <Touchable
      accessibilityState={{ selected: isCurrent }}
      onPress={onPress}
      style={[styles.slide, isCurrent && styles.current]}
    >
      {content}
    </Touchable>
  );
};

const { dark, gray3, lightBlue, white } = colorTable.colors;

/**
 * The border is always 2 wide and normally white on white. Selecting a slide changes only its
 * colour, so the content doesn't shift.
 */
const styles = StyleSheet.create({
  slide: {
    width: SLIDE_WIDTH,
    minHeight: 296,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    padding: 16,
    borderWidth: 2,
    borderColor: white,
    borderRadius: 16,
    backgroundColor: white,
  },
  current: { borderColor: lightBlue },
  picture: { width: 120, height: 148, marginBottom: 6 },
  header: { fontSize: 12, color: gray3 },
  title: { fontSize: 16, lineHeight: 20, fontWeight: 'bold', textAlign: 'center', color: dark },
  description: { fontSize: 13, lineHeight: 17, textAlign: 'center', color: gray3 },
});
