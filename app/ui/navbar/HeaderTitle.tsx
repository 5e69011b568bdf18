import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useTheme } from '@/common/theme/theme';
import { system } from '@/platform/system/system';
import { getAppBarTitleColor } from '@/ui/navbar/themeColorGetters';
import { AnimatedLabel } from '@/ui/text/AnimatedLabel';

/** The title of a screen, if it is a text. */
export const HeaderTitle = ({ style, ...rest }: ComponentProps<typeof AnimatedLabel>) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const color = getAppBarTitleColor(useTheme());
  const look = allowTotalRedesign ? styles.redesigned : styles.classic;
  return (
    <AnimatedLabel
      // Screen readers would stop at a heading without a text.
      accessibilityRole={rest.children ? 'header' : undefined}
      numberOfLines={1}
      {...rest}
      style={[styles.title, look, { color }, style]}
    />
  );
};

const { isAndroid } = system;
const styles = StyleSheet.create({
  title: {
    flexShrink: 1,
    // Beside three buttons there is little room for a date, so the padding is small. A margin doesn't work here: if the room
    // grows by less than the margin, phones don't redraw a title that was cut off.
    paddingHorizontal: 8,
    fontSize: isAndroid ? 20 : 17,
    textAlign: isAndroid ? 'left' : 'center',
  },
  classic: { fontWeight: isAndroid ? '500' : '700' },
  redesigned: { fontWeight: '800' },
});
