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

/** Provides the given theme or, in an app for one business, that app's own theme. */
export const ThemeProviderPure = memo(({ overlayTheme, defaultTheme, children }: Props & { defaultTheme: Theme }) => {
  const [buildEdition] = useState(themeBuilderPelk);
  const theme = WhiteLabel.isCustomThemedApp
    ? buildEdition({ defaultThemeData, PelkTheme, overlayTheme })
    : defaultTheme;

  // Only send the theme of the whole app to the widgets and the watch: not the changes that one screen makes to it
  // (`overlayTheme`), and not the default theme that is used before the state has been restored.
  const isKnown = useAppSelector(isRestored);
  useEffect(() => {
    if (isKnown && !overlayTheme) SharedGroupPrefs.setTheme(theme);
  }, [isKnown, theme, overlayTheme]);

  return <ThemeContext value={theme}>{children}</ThemeContext>;
});

/**
 * Provides the theme of the business and its look. Inside another provider, `overlayTheme` changes the theme for a part of the
 * screen.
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
