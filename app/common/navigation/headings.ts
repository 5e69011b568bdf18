import { useContext, useEffect } from 'react';
import { ScreenContext } from '@/common/navigation/unsaved';

const headings: { screen: string; heading: string }[] = [];

/** The first heading of the screen with this key. Messages use it to name a screen that the user has left. */
export const headingOf = (key?: string) => headings.find(({ screen }) => screen === key)?.heading;

export const useHeading = (heading: unknown) => {
  const screen = useContext(ScreenContext);
  useEffect(() => {
    if (!screen || typeof heading !== 'string' || !heading) return;
    const own = { screen, heading };
    headings.push(own);
    return () => void headings.splice(headings.indexOf(own), 1);
  }, [screen, heading]);
};
