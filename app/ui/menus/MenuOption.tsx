import type { ComponentProps } from 'react';
import { MenuOption as KitOption } from 'react-native-popup-menu';
import { Touchable } from '@/ui/buttons/Touchable';

/** An option in a popup menu. The library's own option has no role for screen readers. */
export const MenuOption = ({ customStyles, ...rest }: ComponentProps<typeof KitOption>) => (
  <KitOption
    accessibilityRole="menuitem"
    customStyles={{ OptionTouchableComponent: Touchable, ...customStyles }}
    {...rest}
  />
);
