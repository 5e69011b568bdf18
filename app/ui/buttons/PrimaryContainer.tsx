import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Foot } from '@/ui/screen/Foot';

/** The bar below a screen's content, with the screen's main button. */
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
  // The margins leave room for a control that floats over the corner of the screen.
  button: { minWidth: 156, maxWidth: 254, marginVertical: 16, marginHorizontal: 82 },
});
