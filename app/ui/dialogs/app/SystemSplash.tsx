import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';

const { grayAluminium, white } = colorTable.colors;

/** A splash screen that is shown until the first screen is ready. */
export const SystemSplash = () => (
  <View style={styles.screen}>
    <ActivityIndicator color={grayAluminium} size="large" />
  </View>
);

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: white },
});
