import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { KeyboardRoom } from '@/ui/keyboard/KeyboardRoom';
import { CoversProvider } from '@/ui/screen/Cover';

/** What everything in a window stands on. Above the keyboard the safe area has no bottom inset. */
export const Ground = ({ children }: { children: ReactNode }) => (
  <GestureHandlerRootView style={styles.whole}>
    <KeyboardRoom>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <CoversProvider>{children}</CoversProvider>
      </SafeAreaProvider>
    </KeyboardRoom>
  </GestureHandlerRootView>
);

const styles = StyleSheet.create({ whole: { flex: 1 } });
