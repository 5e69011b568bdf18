import { useIsFocused, useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { openWindows } from '@/common/navigation/openWindows';
import { Hideable } from '@/platform/hideable/Hideable';
import { isLeavingField } from '@/platform/keyboard/leaveField';

/**
 * A screen of a navigator. The navigation library hides what isn't in front from screen readers alone: in a browser the
 * keyboard's focus would still go through every screen below.
 *
 * A phone's finger can still meet a screen that is closed already, or that a press is about to close: a second one would close
 * the screen below as well. Only where a window is open, the finger is in that, which can have been opened on a screen before
 * a late answer led elsewhere.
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
