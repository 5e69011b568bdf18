import { type ReactNode, useContext } from 'react';
import { Dimensions, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { initialWindowMetrics, SafeAreaInsetsContext, SafeAreaProvider } from 'react-native-safe-area-context';
import { KeyboardRoom } from '@/ui/inputs/keyboard/KeyboardRoom';
import { CoversProvider } from '@/ui/screen/Cover';

/**
 * Returns the insets and the window's size for the first render. Without them, nothing would be rendered at first: browsers
 * report the real values only after the first render, and so do phones that have started the app in the background.
 */
const wholeWindow = () => {
  const { width, height } = Dimensions.get('window');
  return { insets: { top: 0, right: 0, bottom: 0, left: 0 }, frame: { x: 0, y: 0, width, height } };
};

/**
 * The root component of every window. On Android the window ends above an open keyboard, so its safe area has no bottom inset
 * then.
 */
export const Ground = ({ children }: { children: ReactNode }) => {
  // A window that opens from another one starts with the insets and size of that window.
  const isWithin = useContext(SafeAreaInsetsContext) !== null;
  return (
    <GestureHandlerRootView style={styles.whole}>
      <KeyboardRoom>
        <SafeAreaProvider initialMetrics={initialWindowMetrics ?? (isWithin ? null : wholeWindow())}>
          <CoversProvider>{children}</CoversProvider>
        </SafeAreaProvider>
      </KeyboardRoom>
    </GestureHandlerRootView>
  );
};

const styles = StyleSheet.create({ whole: { flex: 1 } });
