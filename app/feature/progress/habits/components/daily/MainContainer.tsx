import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Foot } from '@/ui/screen/Foot';

/** The page of a daily item. It leaves space for the buttons at the bottom. */
export const MainContainer = ({ children }: { children?: ReactNode }) => (
  <Foot style={styles.container}>{children}</Foot>
);

const styles = StyleSheet.create({ container: { flex: 1, marginBottom: 82 } });
