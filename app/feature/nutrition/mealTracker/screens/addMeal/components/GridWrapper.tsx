import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { KeyboardAvoidingContainer } from '@/ui/inputs/keyboard/KeyboardAvoidingContainer';

export const GridWrapper = ({ children }: { children: ReactNode }) => (
  <View style={styles.grid}>
    <KeyboardAvoidingContainer>{children}</KeyboardAvoidingContainer>
  </View>
);

const styles = StyleSheet.create({ grid: { flex: 1, paddingHorizontal: 8 } });
