import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useAllowFontScale } from '@/ui/text/FontScalingProvider';

const Size = { Small: 'small', Large: 'large', Dynamic: 'dynamic', Unbounded: 'unbounded' } as const;
type Size = (typeof Size)[keyof typeof Size];

/** Wraps a label and its value. */
export const InfoWrap = ({ size = Size.Small, children }: { size?: Size; children: ReactNode }) => {
  // If the text follows the device's font size, the row must be able to grow. A fixed height would cut off large text.
  const grows = useAllowFontScale().allowFontScaling && size === Size.Small;
  return <View style={[styles.wrap, styles[grows ? Size.Dynamic : size]]}>{children}</View>;
};
InfoWrap.Size = Size;

const styles = StyleSheet.create({
  wrap: {
    width: '100%',
    justifyContent: 'center',
    paddingHorizontal: 16,
    paddingVertical: 12,
    backgroundColor: colorTable.colors.white,
  },
  small: { height: 66 },
  large: { height: 120 },
  dynamic: {},
  unbounded: { minHeight: 66 },
});
