import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

const { lightBlue, white } = colorTable.colors;

export const CircularIndicator = ({ color = lightBlue }: { color?: string }) => (
  <View style={styles.disc} testID={getTestID(TEST_ID.PROGRESS_LAYOUT.CIRCULAR_INDICATOR)}>
    <ActivityIndicator color={color} size="small" />
  </View>
);

const styles = StyleSheet.create({
  disc: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 36,
    height: 36,
    borderRadius: 18,
    backgroundColor: white,
    boxShadow: '0 4px 6px #00000066',
  },
});
