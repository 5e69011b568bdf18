import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { EDGE } from '@/ui/screen/safeArea';

/** The page of one item of a day. It leaves room below for the page's buttons. */
export const MainContainer = ({ children }: { children?: ReactNode }) => (
  <SafeAreaView edges={[EDGE.BOTTOM]} style={styles.container}>
    {children}
  </SafeAreaView>
);

const styles = StyleSheet.create({ container: { flex: 1, marginBottom: 82 } });
