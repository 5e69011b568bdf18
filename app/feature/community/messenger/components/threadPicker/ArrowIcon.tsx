import { StyleSheet } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import { Arrow } from '@/ui/list/reimagine/Arrow';
import { getAppBarButtonTextColor } from '@/ui/navbar/themeColorGetters';

/** Shows that the header's title opens a list, and whether this list is open. */
export const ArrowIcon = ({ collapse }: { collapse: boolean }) => (
  <Arrow collapse={collapse} style={[styles.arrow, { tintColor: getAppBarButtonTextColor(useTheme()) }]} />
);

const styles = StyleSheet.create({ arrow: { width: 12, height: 6, marginLeft: 6 } });
