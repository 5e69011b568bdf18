import { createContext, type ReactNode, useContext, useMemo } from 'react';

type FontScaling = { fontScalingEnabled: boolean; maxFontSizeMultiplier?: number };

/** Texts grow only where a layout was made for it. */
const FontScalingContext = createContext<FontScaling>({ fontScalingEnabled: false });

/** Says for a region whether its texts grow with the phone's text size, and how far. The nearest one counts alone. */
export const FontScalingProvider = ({
  children,
  fontScalingEnabled = true,
  maxFontSizeMultiplier,
}: Partial<FontScaling> & { children: ReactNode }) => {
  // A new one would have every text in the region drawn again.
  const scaling = useMemo(
    () => ({ fontScalingEnabled, maxFontSizeMultiplier }),
    [fontScalingEnabled, maxFontSizeMultiplier],
  );
  return <FontScalingContext value={scaling}>{children}</FontScalingContext>;
};

/** What a text or a text input has to be given to follow its region, or the caller's own choice over it. */
export const useAllowFontScale = (allowFontScaling?: boolean) => {
  const { fontScalingEnabled, maxFontSizeMultiplier } = useContext(FontScalingContext);
  return { allowFontScaling: allowFontScaling ?? fontScalingEnabled, maxFontSizeMultiplier };
};
