import { useEffect, useRef } from 'react';
import { announce } from '@/platform/screenReader/announce';

/** Says on iPhones what a live region says elsewhere: its text, each time that it has changed. */
export const useAnnouncement = (text: string | undefined) => {
  const last = useRef(text);
  useEffect(() => {
    if (text && text !== last.current) announce(text);
    last.current = text;
  }, [text]);
};
