import { type ComponentProps, type ComponentType, createContext, useContext } from 'react';
import { defaultThemeData } from '@/common/theme/defaultTheme';
import { styleBuilder } from '@/common/theme/themeBuilder';
import type { OverlayTheme, StyledTheme, StyleFunction, Theme } from '@/common/theme/types';

export const ThemeContext = createContext<Theme>(defaultThemeData);

/**
 * Returns the theme, with the component's style sheet in `styles`. Define the function and the overlay outside the component:
 * new ones on each render would create the style sheet again.
 */
export const useTheme = <Styles = object>(
  mapThemeToStyles?: StyleFunction<Styles>,
  overlayTheme?: OverlayTheme,
): StyledTheme<Styles> => styleBuilder(useContext(ThemeContext), mapThemeToStyles, overlayTheme);

/**
 * Passes the theme to a component as its `theme` prop, as `useTheme` would return it. Static properties, such as `Badge.Type`,
 * are kept.
 */
export const withTheme =
  <Styles = object>(mapThemeToStyles?: StyleFunction<Styles>, overlayTheme?: OverlayTheme) =>
  <Wrapped extends ComponentType<any>>(Component: Wrapped) => {
    const Plain: ComponentType<any> = Component;
    const Themed = (props: Omit<ComponentProps<Wrapped>, 'theme'>) => (
      <Plain {...props} theme={useTheme(mapThemeToStyles, overlayTheme)} />
    );
    return Object.assign(Themed, Component as Pick<Wrapped, keyof Wrapped>, {
      displayName: `withTheme(${Plain.displayName ?? Plain.name})`,
    });
  };
