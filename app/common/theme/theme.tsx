import { type ComponentProps, type ComponentType, createContext, useContext } from 'react';
import { defaultThemeData } from '@/common/theme/defaultTheme';
import { styleBuilder } from '@/common/theme/themeBuilder';
import type { OverlayTheme, StyledTheme, StyleFunction, Theme } from '@/common/theme/types';

export const ThemeContext = createContext<Theme>(defaultThemeData);

/**
 * The theme, with the component's style sheet in `styles`. Keep the function and the overlay outside the component: they
 * are used again only while they are the same.
 */
export const useTheme = <Styles = object>(
  mapThemeToStyles?: StyleFunction<Styles>,
  overlayTheme?: OverlayTheme,
): StyledTheme<Styles> => styleBuilder(useContext(ThemeContext), mapThemeToStyles, overlayTheme);

/** Gives a component its `theme` as `useTheme` would, and keeps what hangs on the component, such as `Badge.Type`. */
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
