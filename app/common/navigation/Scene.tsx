import { useIsFocused, useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Hideable } from '@/platform/hideable/Hideable';

/**
 * A screen of a navigator. The navigation library hides what isn't in front from screen readers alone: in a browser the
 * keyboard's focus would still go through every screen below.
 */
export const Scene = ({ children, isOutOfSight }: { children: ReactNode; isOutOfSight?: boolean }) => {
  const navigation = useNavigation();
  return (
    <Hideable
      isHidden={!useIsFocused()}
      isOutOfSight={isOutOfSight}
      // A phone's finger can still meet a screen that is closed already, until it has been drawn so.
      onStartShouldSetResponderCapture={() => !navigation.isFocused()}
      style={styles.scene}
    >
      {children}
    </Hideable>
  );
};

const styles = StyleSheet.create({ scene: { flex: 1 } });
