import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { DarkGround } from '@/ui/text/DarkGround';
import { useLargeText } from '@/ui/text/FontScalingProvider';

const Size = { Small: 'small', Medium: 'medium', Large: 'large', Dynamic: 'dynamic', Settings: 'settings' } as const;
export type ListItemSize = (typeof Size)[keyof typeof Size];

const Height = { Small: 48, Medium: 56, Large: 64, Dynamic: 48, Settings: 44 } as const;

type Props = {
  size?: ListItemSize;
  /** Removes the row's background, so that something behind the row is visible, such as the highlight of a press. */
  transparent?: boolean;
  children?: ReactNode;
};

/**
 * The frame of a row. Its children are below each other and centred vertically. To put them side by side, wrap them in a view.
 */
export const ListItem = ({ size = Size.Small, transparent, children }: Props) => (
  <View style={[styles.item, styles[size], useLargeText() && growing[size], !transparent && styles.filled]}>
    <DarkGround value={false}>{children}</DarkGround>
  </View>
);
ListItem.Size = Size;
ListItem.Height = Height;

const grow = (minHeight: number): ViewStyle => ({ height: 'auto', minHeight, paddingVertical: 8 });
/** For large text. A fixed height would cut it off. */
const growing = {
  small: grow(Height.Small),
  medium: grow(Height.Medium),
  large: grow(Height.Large),
  settings: grow(Height.Settings),
  dynamic: undefined,
};

const styles = StyleSheet.create({
  item: { width: '100%', justifyContent: 'center', paddingHorizontal: 16 },
  filled: { backgroundColor: colorTable.colors.white },
  small: { height: Height.Small },
  medium: { height: Height.Medium },
  large: { height: Height.Large },
  settings: { height: Height.Settings },
  dynamic: { minHeight: Height.Dynamic, paddingBottom: 1 },
});
