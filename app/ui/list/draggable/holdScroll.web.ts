/**
 * Stops the browser from scrolling while a finger drags a row. Browsers send all events of a touch to the element where it
 * began, even if the list has removed this element. So the listener is added to that element.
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
