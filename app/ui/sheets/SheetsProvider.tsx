import type { ComponentType, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = {
  children: ReactNode;
  /** Components without props that render nothing until their channel opens them. Later components are above earlier ones. */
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
