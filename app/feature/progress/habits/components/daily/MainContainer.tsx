import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Foot } from '@/ui/screen/Foot';

/** The page of one item of a day. It leaves room below for the page's buttons. */
export const MainContainer = ({ children }: { children?: ReactNode }) => (
  <Foot style={styles.container}>{children}</Foot>
);

const styles = StyleSheet.create({ container: { flex: 1, marginBottom: 82 } });
