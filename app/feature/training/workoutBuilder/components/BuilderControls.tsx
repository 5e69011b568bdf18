/*
 * Lays out its children in a row with even space around them, in the theme's colour for bottom
 * bars, and adds `TalkingHeadPosition` before them.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { TalkingHeadPosition } from '@/feature/community/chatHead/components/TalkingHeadPosition';

/** The bar below the list, with the controls for the workout. */
export const BuilderControls = ({ children }: { children: ReactNode }) => {
  // The padding keeps the controls clear of the system area at the bottom. An inset of 34 is used
  // as it is, while 0 is raised to 8 so that the controls don't touch the edge.
  const { bottom } = useSafeAreaInsets();
  const { backgroundColor } = useTheme().bottomBar;
  return (
    <View style={[styles.bar, { backgroundColor, paddingBottom: Math.max(bottom, 8) }]}>
      <TalkingHeadPosition />
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    paddingTop: 8,
    paddingHorizontal: 8,
    borderTopWidth: 1,
    borderTopColor: colorTable.colors.lightGray,
  },
});
