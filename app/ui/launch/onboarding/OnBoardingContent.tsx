import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

/** The column that a page of the first steps is laid out in. */
export const OnBoardingContent = ({ children }: { children: ReactNode }) => (
  <SafeAreaView edges={['top']} style={styles.content}>
    {children}
  </SafeAreaView>
);

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 20 },
});
