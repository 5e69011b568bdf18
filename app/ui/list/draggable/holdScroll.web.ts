/**
 * Stops the browser from scrolling while a finger drags a row. The browser decides at the first movement, so a style would come
 * too late. It sends the event only to the touched element, even if the list has removed that element. So the listener is added
 * to the element itself.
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
