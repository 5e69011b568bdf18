import { useMemo } from 'react';
import { colorTable } from '@/common/theme/colorTable';
import { themesMerger } from '@/common/theme/legacyTheme';
import type { OverlayTheme } from '@/common/theme/types';
import { useAppSelector } from '@/core/store/select';

/** Returns the theme of the login sequence. An edition can make it dark. */
export const useSequenceTheme = () => {
  const brandingSettings = useAppSelector((state) => state.brandingSettings);
  return useMemo((): OverlayTheme => {
    const { mode, backgroundColor, progressBar } = themesMerger({ brandingSettings }).loginSequence;
    if (mode !== 'dark') return { type: 'dark-content', backgroundColor, progressBar };
    const text = { color: colorTable.colors.white };
    return { type: 'light-content', backgroundColor, progressBar, texts: { title: text, p: text } };
  }, [brandingSettings]);
};
