/*
 * Wraps the shared `Image` with the frame of a meal photo and a loading indicator in the theme's
 * colour. `memo` compares props shallowly, so a parent that passes a new `style` or `source`
 * object still causes a render.
 */
import { type ComponentProps, memo } from 'react';
import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { Image } from '@/ui/images/Image';

export type MealThumbnailProps = ComponentProps<typeof Image> & {
  /** Uses only the given style, without the default frame. */
  resetStyles?: boolean;
};

/** The photo of a meal with a frame. */
export const MealThumbnail = memo(({ resetStyles = false, style, ...rest }: MealThumbnailProps) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const { barColor } = useTheme().progressBar;
  const frame = allowTotalRedesign ? styles.redesigned : styles.classic;
  // The parent's `style` comes last, so it can override the default 40 by 40, as the day's photo
  // row does with 32 by 32. `rest` comes first, so an `activityIndicatorColor` passed in has no
  // effect.
  return (
    <Image
      {...rest}
      activityIndicatorColor={barColor || colorTable.colors.lightBlue}
      style={resetStyles ? style : [styles.frame, frame, style]}
    />
  );
});

const { gray6, photoPlaceholder } = colorTable.colors;

const styles = StyleSheet.create({
  frame: { alignItems: 'center', justifyContent: 'center', width: 40, height: 40 },
  classic: { borderWidth: 1, borderRadius: 4, borderColor: gray6, backgroundColor: photoPlaceholder },
  redesigned: { borderRadius: 8, backgroundColor: colors.gray[400] },
});
