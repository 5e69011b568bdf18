import type { ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet } from 'react-native';
import { system } from '@/platform/system/system';
import { AboveBars } from '@/ui/inputs/keyboard/AboveBars';

/** Keeps the text above the keyboard on iOS. On Android the whole window makes the room. */
export const Container = ({ children }: { children?: ReactNode }) => (
  <KeyboardAvoidingView behavior={system.isIOS ? 'padding' : undefined} style={styles.fill}>
    <AboveBars style={styles.fill}>{children}</AboveBars>
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
