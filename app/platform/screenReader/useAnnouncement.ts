import { useEffect, useRef } from 'react';
import { announce } from '@/platform/screenReader/announce';

/** Reads out a text on iPhones each time it changes, as other systems do with a live region. */
export const useAnnouncement = (text: string | undefined, way?: Parameters<typeof announce>[1]) => {
  const last = useRef(text);
  useEffect(() => {
    if (text && text !== last.current) announce(text, way);
    last.current = text;
  }, [text, way]);
};
