import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';

/** Holds a screen's main button, below the content. */
export const PrimaryContainer = ({ children }: { children: ReactNode }) => (
  <SafeAreaView edges={['bottom']} style={styles.bar}>
    <View style={styles.button}>{children}</View>
  </SafeAreaView>
);

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    borderTopWidth: StyleSheet.hairlineWidth,
    borderColor: colorTable.colors.lightGrayBorder1,
  },
  // Beside the button, there is room for what floats over the corner.
  button: { minWidth: 156, maxWidth: 254, marginVertical: 16, marginHorizontal: 82 },
});
