import { useContext, useEffect } from 'react';
import { ScreenContext } from '@/common/navigation/unsaved';

const headings = new Map<string, string>();

/** What a screen calls itself. It is told to those who have left it. */
export const headingOf = (screen?: string) => headings.get(screen ?? '');

export const useHeading = (heading: unknown) => {
  const screen = useContext(ScreenContext);
  useEffect(() => {
    if (!screen || typeof heading !== 'string' || !heading) return;
    headings.set(screen, heading);
    return () => void headings.delete(screen);
  }, [screen, heading]);
};
