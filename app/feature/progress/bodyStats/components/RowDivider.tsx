import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';

/** The grey bar between two groups of rows. */
export const RowDivider = () => <View style={styles.bar} />;

const styles = StyleSheet.create({
  bar: { width: '100%', height: 2, backgroundColor: colorTable.colors.grayAluminium },
});
