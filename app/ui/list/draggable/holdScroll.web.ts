/**
 * Stops the browser from scrolling while a finger drags a row. The listener is added to the touched element, because only this
 * element gets the events of the touch, even after the list has removed it.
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
