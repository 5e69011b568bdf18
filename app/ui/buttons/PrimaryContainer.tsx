import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Foot } from '@/ui/screen/Foot';

/** Holds a screen's main button, below the content. */
export const PrimaryContainer = ({ children }: { children: ReactNode }) => (
  <Foot style={styles.bar}>
    <View style={styles.button}>{children}</View>
  </Foot>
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
