import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

/** Holds a screen's main button, floating over the content at the bottom. */
export const PrimaryContainer = ({ children }: { children: ReactNode }) => (
  <SafeAreaView edges={['bottom']} pointerEvents="box-none" style={styles.container}>
    {children}
  </SafeAreaView>
);

const styles = StyleSheet.create({
  container: {
    position: 'absolute',
    bottom: 0,
    alignSelf: 'center',
    minWidth: 156,
    maxWidth: 254,
    marginBottom: 32,
    marginHorizontal: 82,
  },
});
