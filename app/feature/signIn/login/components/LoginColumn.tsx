import type { ReactNode } from 'react';
import { Animated, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TermsNotice } from '@/feature/signIn/login/components/TermsNotice';
import { useKeyboardLift } from '@/feature/signIn/login/components/useKeyboardLift';
import { ScrollView } from '@/ui/screen/ScrollView';

/**
 * What a login screen holds, in its middle, and the terms at its end. It keeps clear of the clock and the keyboard: on a small
 * phone, or one that is turned, little of its height is left, and the rest scrolls.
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
