import { createContext, type ReactNode, useContext, useMemo } from 'react';
import { FontScales, getFontScaleValue } from '@/common/theme/typography';

type FontScaling = { fontScalingEnabled: boolean; maxFontSizeMultiplier?: number };

/** By default texts don't follow the device's font size, because a layout needs room for larger texts. */
const FontScalingContext = createContext<FontScaling>({ fontScalingEnabled: false });

/** Sets whether the texts inside follow the device's font size, and how far they may grow. Only the nearest provider counts. */
export const FontScalingProvider = ({
  children,
  fontScalingEnabled = true,
  maxFontSizeMultiplier,
}: Partial<FontScaling> & { children: ReactNode }) => {
  // A new object would render every text inside the provider again.
  const scaling = useMemo(
    () => ({ fontScalingEnabled, maxFontSizeMultiplier }),
    [fontScalingEnabled, maxFontSizeMultiplier],
  );
  return <FontScalingContext value={scaling}>{children}</FontScalingContext>;
};

/** Returns the font scaling props for a text or a text field. The caller's own choice has priority over the provider. */
export const useAllowFontScale = (allowFontScaling?: boolean) => {
  const { fontScalingEnabled, maxFontSizeMultiplier } = useContext(FontScalingContext);
  return { allowFontScaling: allowFontScaling ?? fontScalingEnabled, maxFontSizeMultiplier };
};

/** True if the texts here are larger than usual. Rows and cards must then be able to grow, or they would cut the texts off. */
export const useLargeText = () => useAllowFontScale().allowFontScaling && getFontScaleValue() > FontScales.L;
