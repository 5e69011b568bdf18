/*
 * Draws an icon as a header item that takes its colours and its disabled state from the header's
 * theme and context.
 */
import type { ComponentProps } from 'react';
import { useTheme } from '@/common/theme/theme';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import { getTestID } from '@/ui/kit/testID/testID';
import { useDisabledInteraction } from '@/ui/navbar/headerContext';
import { ItemTouchable } from '@/ui/navbar/ItemTouchable';

type Props = Pick<ComponentProps<typeof Icon>, 'icon' | 'color' | 'transform' | 'testID'> & {
  /**
   * Without it the touch area is a plain view, and a component around the icon can handle the
   * press.
   */
  onPress?: () => void;
  /** What the item does. Screen readers can't read the icon. */
  accessibilityLabel?: string;
};

/** A header item with an icon from the icon table. */
export const NavbarIcon = ({ onPress, accessibilityLabel, color, testID, ...rest }: Props) => {
  const isDisabled = useDisabledInteraction();
  // The disabled colour wins even over the `color` prop: a red icon loses its red in a disabled
  // header.
  const text = useTheme().appBar.button.text;
  return (
    <ItemTouchable
      accessibilityLabel={accessibilityLabel}
      activeOpacity={0.3}
      disabled={isDisabled}
      onPress={onPress}
      testID={getTestID(testID)}
    >
      <Icon {...rest} color={isDisabled ? text.disabledColor : (color ?? text.color)} iconSize={IconSize.Medium} />
    </ItemTouchable>
  );
};
