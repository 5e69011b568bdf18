import { useIsFocused } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Hideable } from '@/platform/hideable/Hideable';

/**
 * A screen of a navigator. The navigation library hides what isn't in front from screen readers alone: in a browser the
 * keyboard's focus would still go through every screen below. A tab is out of sight as soon
 * as another one is chosen, though not while a screen slides over it.
 */
export const Scene = ({ children, isChosenTab = true }: { children: ReactNode; isChosenTab?: boolean }) => (
  <Hideable isHidden={!useIsFocused()} style={styles.scene} vanishes={!isChosenTab}>
    {children}
  </Hideable>
);

const styles = StyleSheet.create({ scene: { flex: 1 } });
