import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';

/** Where a header item is pressed. One without a handler leaves that to what it stands in, such as the button of a menu. */
export const ItemTouchable = ({ onPress, disabled, activeOpacity, ...rest }: ComponentProps<typeof Touchable>) =>
  onPress ? (
    <Touchable {...rest} activeOpacity={activeOpacity} disabled={disabled} onPress={onPress} />
  ) : (
    <View {...rest} />
  );
