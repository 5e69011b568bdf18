import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';
import { TOUCH } from '@/ui/navbar/appBarLayout';

/**
 * The touch area of a header item. Leave out `onPress` if a component around the item handles the press, such as the button of
 * a menu.
 */
export const ItemTouchable = ({
  onPress,
  disabled,
  activeOpacity,
  style,
  ...rest
}: ComponentProps<typeof Touchable>) =>
  onPress ? (
    <Touchable
      {...rest}
      activeOpacity={activeOpacity}
      disabled={disabled}
      onPress={onPress}
      style={[styles.area, style]}
    />
  ) : (
    <View {...rest} style={[styles.area, style]} />
  );

const styles = StyleSheet.create({
  area: { minWidth: TOUCH, minHeight: TOUCH, alignItems: 'center', justifyContent: 'center' },
});
