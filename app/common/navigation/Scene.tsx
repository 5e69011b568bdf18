import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Hideable } from '@/platform/hideable/Hideable';

/**
 * A screen of a navigator. The navigation library hides what isn't in front from screen readers alone: in a browser the
 * keyboard's focus would still go through every screen below.
 */
export const Scene = ({ children, isOutOfSight }: { children: ReactNode; isOutOfSight?: boolean }) => (
  <Hideable isHidden={!useIsFocused()} isOutOfSight={isOutOfSight} style={styles.scene}>
    {children}
  </Hideable>
);

const styles = StyleSheet.create({ scene: { flex: 1 } });
