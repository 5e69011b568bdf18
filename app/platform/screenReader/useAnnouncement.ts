import { useEffect, useRef } from 'react';
import { announce } from '@/platform/screenReader/announce';

/** Says on iPhones what a live region says elsewhere: its text, each time that it has changed. */
export const useAnnouncement = (text: string | undefined, way?: Parameters<typeof announce>[1]) => {
  const last = useRef(text);
  useEffect(() => {
    if (text && text !== last.current) announce(text, way);
    last.current = text;
  }, [text, way]);
};
