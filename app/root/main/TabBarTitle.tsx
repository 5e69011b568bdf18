import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { withTheme } from '@/common/theme/theme';
import type { ThemeProps } from '@/common/theme/types';
import { getTestID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = ThemeProps & { title?: string; subtitle?: string; testID?: string };

export const TabBarTitle = withTheme()(({ title = '', subtitle = '', testID, theme }: Props) => {
  const color = theme.appBar.title.color ?? colorTable.colors.gray2;
  return (
    <>
      <AnimatedLabel
        accessibilityRole="header"
        numberOfLines={1}
        style={[styles.title, { color }]}
        testID={getTestID(testID)}
      >
        {title}
      </AnimatedLabel>
      {subtitle !== '' && (
        <AnimatedLabel numberOfLines={1} style={[styles.subtitle, { color }]}>
          {subtitle}
        </AnimatedLabel>
      )}
    </>
  );
});

const styles = StyleSheet.create({
  title: { fontSize: 18, fontWeight: 'bold' },
  subtitle: { fontSize: 12, fontWeight: 'normal' },
});
