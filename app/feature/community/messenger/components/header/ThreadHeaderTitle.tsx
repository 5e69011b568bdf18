import { StyleSheet } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { getAppBarButtonTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The names of the members of a thread. */
export const ThreadHeaderTitle = ({ title }: { title: string }) => (
  <AnimatedLabel
    accessibilityRole="header"
    numberOfLines={1}
    style={[styles.title, { color: getAppBarButtonTextColor(useTheme()) }]}
  >
    {title}
  </AnimatedLabel>
);

const styles = StyleSheet.create({ title: { fontSize: 17, fontWeight: 'bold' } });
