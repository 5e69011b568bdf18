import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Hideable } from '@/platform/hideable/Hideable';

/**
 * A screen of a navigator. The navigation library hides what isn't in front from screen readers alone: in a browser the
 * keyboard's focus would still go through every screen below. A tab is out of sight at once when another one comes.
 */
export const Scene = ({ children, isTab }: { children: ReactNode; isTab?: boolean }) => (
  <Hideable isHidden={!useIsFocused()} style={styles.scene} vanishes={isTab}>
    {children}
  </Hideable>
);

const styles = StyleSheet.create({ scene: { flex: 1 } });
