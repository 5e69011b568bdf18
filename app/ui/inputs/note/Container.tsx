import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { AboveBars } from '@/ui/inputs/keyboard/AboveBars';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';

/** Keeps the text above the keyboard and the system's buttons. */
export const Container = ({ children }: { children?: ReactNode }) => (
  <KeyboardAvoidingContainer>
    <AboveBars style={styles.fill}>{children}</AboveBars>
  </KeyboardAvoidingContainer>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
