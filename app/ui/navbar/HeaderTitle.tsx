import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { useTheme } from '@/common/theme/theme';
import { system } from '@/platform/system/system';
import { getAppBarTitleColor } from '@/ui/navbar/themeColorGetters';
import { AnimatedLabel } from '@/ui/text/AnimatedLabel';

/** The title of a screen that is a text. */
export const HeaderTitle = ({ style, ...rest }: ComponentProps<typeof AnimatedLabel>) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const color = getAppBarTitleColor(useTheme());
  const look = allowTotalRedesign ? styles.redesigned : styles.classic;
  return (
    <AnimatedLabel
      // A heading without a text is one that readers stop at for nothing.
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
    // Beside three buttons, a date has room for little more. With a margin in place of the padding, phones leave a title that
    // was cut once as it is when its room grows by less than that.
    paddingHorizontal: 8,
    fontSize: isAndroid ? 20 : 17,
    textAlign: isAndroid ? 'left' : 'center',
  },
  classic: { fontWeight: isAndroid ? '500' : '700' },
  redesigned: { fontWeight: '800' },
});
