import type { ComponentProps } from 'react';
import { MenuOption as KitOption } from 'react-native-popup-menu';
import { Touchable } from '@/ui/buttons/Touchable';

/** An entry of a popup menu. Screen readers are told nothing of the kit's own. */
export const MenuOption = ({ customStyles, ...rest }: ComponentProps<typeof KitOption>) => (
  <KitOption
    accessibilityRole="menuitem"
    customStyles={{ OptionTouchableComponent: Touchable, ...customStyles }}
    {...rest}
  />
);
