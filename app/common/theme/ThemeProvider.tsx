import { memo, type ReactNode, useEffect, useState } from 'react';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { defaultThemeData, defaultThemeDataOld } from '@/common/theme/defaultTheme';
import { PelkTheme } from '@/common/theme/edition';
import { ThemeContext } from '@/common/theme/theme';
import { themeBuilder, themeBuilderPelk } from '@/common/theme/themeBuilder';
import type { OverlayTheme, Theme } from '@/common/theme/types';
import * as WhiteLabel from '@/common/whiteLabel/selectors';
import { isRestored } from '@/core/appEvents/selectors';
import { SharedGroupPrefs } from '@/core/sharedGroupPrefs/sharedGroupPrefs';
import { useAppSelector } from '@/core/store/select';

type Props = { overlayTheme?: OverlayTheme; children?: ReactNode };

/** Provides the theme that it is given, or in the edition of one business that edition's. */
export const ThemeProviderPure = memo(({ overlayTheme, defaultTheme, children }: Props & { defaultTheme: Theme }) => {
  const [buildEdition] = useState(themeBuilderPelk);
  const theme = WhiteLabel.isCustomThemedApp
    ? buildEdition({ defaultThemeData, PelkTheme, overlayTheme })
    : defaultTheme;

  // The widgets and the watch wear the app's theme: not what a screen lays over it, nor that of before the business is known.
  const isKnown = useAppSelector(isRestored);
  useEffect(() => {
    if (isKnown && !overlayTheme) SharedGroupPrefs.setTheme(theme);
  }, [isKnown, theme, overlayTheme]);

  return <ThemeContext value={theme}>{children}</ThemeContext>;
});

/**
 * Gives its children the theme that the business and the look in use ask for. Inside another one it lays `overlayTheme`
 * over the theme for a part of the screen.
 */
export function ThemeProvider({ overlayTheme, children }: Props) {
  const { allowTotalRedesign } = useFeatureFlags();
  const [buildTheme] = useState(themeBuilder);
  const look = allowTotalRedesign ? defaultThemeData : defaultThemeDataOld;
  const theme = useAppSelector((state) => buildTheme({ defaultThemeData: look, state, overlayTheme }));
  return (
    <ThemeProviderPure defaultTheme={theme} overlayTheme={overlayTheme}>
      {children}
    </ThemeProviderPure>
  );
}
