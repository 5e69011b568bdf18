import type { HeaderProps } from '@/ui/navbar/Header';
import { NavbarContainer } from '@/ui/navbar/NavbarContainer';

/** Returns the props for a screen's `Header`. The items of each side are put in a row. */
export const buildHeaderProps = (props: HeaderProps): HeaderProps => ({
  ...props,
  headerLeft: <NavbarContainer>{props.headerLeft}</NavbarContainer>,
  headerRight: <NavbarContainer>{props.headerRight}</NavbarContainer>,
});
