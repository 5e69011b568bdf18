import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = {
  /** Puts the buttons at the right edge of the header instead of the left. */
  right?: boolean;
  children: ReactNode;
};

/** The place for the buttons of a sheet's header. */
export const SheetHeaderColumn = ({ right = false, children }: Props) => (
  <View style={[styles.column, right ? styles.right : styles.left]}>{children}</View>
);

const styles = StyleSheet.create({
  column: { position: 'absolute', bottom: 12 },
  left: { left: 16 },
  right: { right: 16 },
});
