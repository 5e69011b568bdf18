import { useIsFocused, useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { openWindows } from '@/common/navigation/openWindows';
import { Hideable } from '@/platform/hideable/Hideable';
import { isLeavingField } from '@/platform/keyboard/leaveField';

/**
 * Wraps each screen of a navigator and hides it while it isn't in front, because in browsers the Tab key would still
 * reach its buttons. On phones it also blocks presses on a screen that is closing: a second press on "Back" would close
 * the screen behind it as well. Presses in an open dialog still work, even if a late response has opened another screen
 * meanwhile.
 */
export const Scene = ({ children, isOutOfSight }: { children: ReactNode; isOutOfSight?: boolean }) => {
  const navigation = useNavigation();
  return (
    <Hideable
      isHidden={!useIsFocused()}
      isOutOfSight={isOutOfSight}
      onStartShouldSetResponderCapture={() => isLeavingField() || (!navigation.isFocused() && !openWindows.length)}
      style={styles.scene}
    >
      {children}
    </Hideable>
  );
};

const styles = StyleSheet.create({ scene: { flex: 1 } });
