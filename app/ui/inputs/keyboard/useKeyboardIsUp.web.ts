import { useEffect, useState } from 'react';

/** The minimum height of a keyboard. Browser bars that appear and disappear are lower. */
const LOWEST = 150;

const isTyping = () => document.activeElement?.matches('input, textarea, [contenteditable]') === true;

/** Browsers don't report the keyboard. So this hook checks whether the page becomes much lower while the user is typing. */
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
