import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = {
  /** At the right edge of the header instead of the left. */
  right?: boolean;
  children: ReactNode;
};

/** Where a header's buttons are. */
export const SheetHeaderColumn = ({ right = false, children }: Props) => (
  <View style={[styles.column, right ? styles.right : styles.left]}>{children}</View>
);

const styles = StyleSheet.create({
  column: { position: 'absolute', bottom: 12 },
  left: { left: 16 },
  right: { right: 16 },
});
