import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Wraps the items on one side of the header. */
export const NavbarContainer = ({ children }: { children?: ReactNode }) => (
  <View style={styles.container}>{children}</View>
);

const styles = StyleSheet.create({
  container: { flex: 1, flexDirection: 'row', alignItems: 'center', overflow: 'hidden' },
});
