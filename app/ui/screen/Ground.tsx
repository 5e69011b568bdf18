import { type ReactNode, useContext } from 'react';
import { Dimensions, StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { initialWindowMetrics, SafeAreaInsetsContext, SafeAreaProvider } from 'react-native-safe-area-context';
import { KeyboardRoom } from '@/ui/inputs/keyboard/KeyboardRoom';
import { CoversProvider } from '@/ui/screen/Cover';

/**
 * A browser tells its insets after the first drawing, which would be empty without any, and so does a phone that has started the
 * app in the background.
 */
const wholeWindow = () => {
  const { width, height } = Dimensions.get('window');
  return { insets: { top: 0, right: 0, bottom: 0, left: 0 }, frame: { x: 0, y: 0, width, height } };
};

/** What everything in a window stands on. Above the keyboard the safe area has no bottom inset. */
export const Ground = ({ children }: { children: ReactNode }) => {
  // A window within another begins with what that has been told.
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
