import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/ui/buttons/Touchable';
import { TOUCH } from '@/ui/navbar/appBarLayout';

/** Where a header item is pressed. One without a handler leaves that to what it stands in, such as the button of a menu. */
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
