import type { ComponentType, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = {
  children: ReactNode;
  /**
   * The shared sheets. They have no props, and render nothing until a function such as `openPickerSheet` opens them. Later ones
   * are above earlier ones.
   */
  sheets: readonly ComponentType[];
};

/** Renders the app's shared sheets above its screens. */
export const SheetsProvider = ({ children, sheets }: Props) => (
  <View style={styles.container}>
    {children}
    {sheets.map((Sheet, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the list is fixed, and some of its components may have no name.
      <Sheet key={index} />
    ))}
  </View>
);

const styles = StyleSheet.create({ container: { flex: 1 } });
