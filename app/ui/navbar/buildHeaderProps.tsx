import type { HeaderProps } from '@/ui/navbar/Header';
import { NavbarContainer } from '@/ui/navbar/NavbarContainer';

/** The props of a screen's `Header`, with the items of each side in a row. */
export const buildHeaderProps = (props: HeaderProps): HeaderProps => ({
  ...props,
  headerLeft: <NavbarContainer>{props.headerLeft}</NavbarContainer>,
  headerRight: <NavbarContainer>{props.headerRight}</NavbarContainer>,
});
