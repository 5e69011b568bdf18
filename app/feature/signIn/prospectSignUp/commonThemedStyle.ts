import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { Theme } from '@/common/theme/types';

const { black, white2 } = colorTable.colors;

/** The styles of the redesigned sign-up screens: a rounded white area on the colour of the app bar. */
export const commonThemedStyle = ({ appBar }: Theme) =>
  StyleSheet.create({
    primaryColorContainer: { flex: 1, backgroundColor: appBar?.backgroundColor ?? black },
    roundedContainer: {
      flex: 1,
      overflow: 'hidden',
      borderTopLeftRadius: 24,
      borderTopRightRadius: 24,
      backgroundColor: white2,
    },
  });
