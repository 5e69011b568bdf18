import type { ImageSourcePropType, ImageStyle, StyleProp, ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';

export type AddMenuItem = {
  key: string;
  name: string;
  testID?: string;
  icon?: ImageSourcePropType;
  circleColor: string;
  onPress: () => void;
  hide: boolean;
  /** How far below its final position the item starts its opening animation, in points. */
  yPosition: number;
  iconStyle?: StyleProp<ImageStyle>;
  iconWrapperStyle?: StyleProp<ViewStyle>;
};

export const itemHeight = 68;

const configItem = (item: Partial<AddMenuItem>, position: number): AddMenuItem => ({
  key: `addMenu_${item.name ?? ''}_${position}`,
  name: '',
  circleColor: colorTable.colors.grayAluminium,
  onPress: () => {},
  hide: false,
  yPosition: itemHeight * position,
  ...item,
});

/**
 * Returns the visible items. In the opening animation, all of them start at the add button, so the top item moves the farthest.
 */
export const buildAddMenu = (items: Partial<AddMenuItem>[] = []) =>
  items.filter(({ hide }) => !hide).map((item, index, shown) => configItem(item, shown.length - index));
