/**
 * Keeps the browser from scrolling by the finger that drags a row. It asks once at the first movement, so the answer can't
 * be left to a style, and it asks the touched element alone, which the list may have taken away by then.
 */
export const holdScroll = (list: unknown, isHeld: () => boolean) => {
  const hold = (event: TouchEvent) => {
    if (isHeld() && event.cancelable) event.preventDefault();
  };
  const start = ({ target }: TouchEvent) =>
    target?.addEventListener('touchmove', hold as EventListener, { passive: false });
  const element = list as HTMLElement;
  element.addEventListener('touchstart', start, { passive: false });
  return () => element.removeEventListener('touchstart', start);
};
