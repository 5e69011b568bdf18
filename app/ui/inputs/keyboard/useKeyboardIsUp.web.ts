import { useEffect, useState } from 'react';

/** Lower than any keyboard on a screen, and higher than the bars that browsers show and hide. */
const LOWEST = 150;

const isTyping = () => document.activeElement?.matches('input, textarea, [contenteditable]') === true;

/** Browsers don't tell of the keyboard. But it takes much of the page's height while somebody types. */
export const useKeyboardIsUp = () => {
  const [isUp, setUp] = useState(false);
  useEffect(() => {
    const view = globalThis.visualViewport;
    if (!view) return;
    const getHeight = () => view.height * view.scale;
    let height = getHeight();
    const look = () => {
      if (!isTyping()) height = getHeight();
      setUp(height - getHeight() > LOWEST);
    };
    view.addEventListener('resize', look);
    return () => view.removeEventListener('resize', look);
  }, []);
  return isUp;
};
