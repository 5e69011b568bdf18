import type { ReactNode } from 'react';
import { Animated, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TermsNotice } from '@/feature/signIn/login/components/TermsNotice';
import { useKeyboardLift } from '@/feature/signIn/login/components/useKeyboardLift';
import { ScrollView } from '@/ui/screen/ScrollView';

/**
 * The column of a login screen, with the terms at its end. It scrolls, because a small phone, a landscape screen or an open
 * keyboard leaves little height.
 */
export const LoginColumn = ({ children, style }: { children: ReactNode; style?: ViewStyle | false }) => (
  <Animated.View style={[styles.screen, { paddingTop: useSafeAreaInsets().top, marginBottom: useKeyboardLift() }]}>
    <ScrollView contentContainerStyle={styles.page}>
      <View style={[styles.column, style]}>{children}</View>
      <TermsNotice />
    </ScrollView>
  </Animated.View>
);

const styles = StyleSheet.create({
  screen: { flex: 1 },
  page: { flexGrow: 1 },
  column: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 20, paddingVertical: 24 },
});
