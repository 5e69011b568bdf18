import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { system } from '@/platform/system/system';
import { isTablet } from '@/ui/screen/device';

export const DailyItemDivider = () => (
  <View style={styles.strip}>
    <View style={styles.line} />
  </View>
);

const styles = StyleSheet.create({
  strip: {
    paddingHorizontal: isTablet() ? 84 : 16,
    paddingBottom: system.isAndroid ? 1 : 0,
    backgroundColor: colorTable.colors.white,
  },
  line: { height: 1, backgroundColor: colorTable.colors.listSeparatorColor },
});
