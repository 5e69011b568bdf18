import { familyAt } from '../screen/view';
import { pageOf } from '../views/scroller';

/* Lets the mouse act as a finger for users who open the simulated phone on a computer. Browsers let only real fingers drag a
   list. */

/** The distance in pixels after which a press counts as a drag. */
const SLOP = 8;
/** In milliseconds. After a drag, a list goes on as far as it would scroll in this time at its last speed. */
const RUN = 250;

type Drag = { scroller: HTMLElement; isAcross: boolean; speed: number };
/** The last mouse event while the button is pressed. */
let last: PointerEvent | undefined;
let drag: Drag | undefined;

/**
 * Finds the nearest view that can scroll in this direction. Returns nothing if a gesture on the way there handles such drags
 * itself.
 */
const findScroller = (from: Element, isAcross: boolean) => {
  for (let at: Element | null = from; at; at = at.parentElement) {
    const { touchAction } = getComputedStyle(at);
    if (touchAction !== 'auto' && !touchAction.includes(isAcross ? 'pan-x' : 'pan-y')) return;
    const hasMore = isAcross ? at.scrollWidth > at.clientWidth : at.scrollHeight > at.clientHeight;
    if (hasMore && at.matches('.scroll:not(.still)')) return at as HTMLElement;
  }
};

/** Sends a touch event to a scroll view, because scroll views listen to touches. An inverted one then scrolls by itself. */
const touch = (scroller: HTMLElement, name: string, finger: PointerEvent) =>
  scroller.dispatchEvent(Object.assign(new Event(name, { cancelable: true }), { touches: [finger] }));

const begin = (event: PointerEvent) => {
  last = event.pointerType === 'mouse' && event.button === 0 ? event : undefined;
};

const beginDrag = (from: PointerEvent, isAcross: boolean) => {
  const scroller = findScroller(from.target as Element, isAcross);
  if (!scroller) return;
  // Cancels the press on the view under the mouse.
  const { pointerId, pointerType } = from;
  from.target?.dispatchEvent(new PointerEvent('pointercancel', { pointerId, pointerType, bubbles: true }));
  touch(scroller, 'touchstart', from);
  return { scroller, isAcross, speed: 0 };
};

const move = (event: PointerEvent) => {
  if (!last) return;
  const [left, top] = [last.clientX - event.clientX, last.clientY - event.clientY];
  if (!drag) {
    if (Math.hypot(left, top) < SLOP) return;
    drag = beginDrag(last, Math.abs(left) > Math.abs(top));
    if (!drag) last = undefined;
  }
  if (!drag || !last) return;
  event.stopImmediatePropagation();
  const { scroller, isAcross } = drag;
  const side = isAcross ? 'scrollLeft' : 'scrollTop';
  const before = scroller[side];
  if (touch(scroller, 'touchmove', event))
    scroller.scrollBy({ ...(isAcross ? { left } : { top }), behavior: 'instant' });
  drag.speed = (scroller[side] - before) / Math.max(1, event.timeStamp - last.timeStamp);
  last = event;
};

const end = (event: PointerEvent) => {
  const { scroller, isAcross, speed } = drag ?? {};
  const hasStopped = !last || event.timeStamp - last.timeStamp > 100;
  last = drag = undefined;
  if (!scroller) return;
  event.stopImmediatePropagation();
  touch(scroller, 'touchend', event);
  const page = pageOf(familyAt(scroller)!.view!);
  const now = isAcross ? scroller.scrollLeft : scroller.scrollTop;
  const goal = Math.round((now + (hasStopped ? 0 : speed! * RUN)) / page) * page;
  if (Math.abs(goal - now) < 1) scroller.dispatchEvent(new Event('scrollend'));
  else scroller.scrollTo({ [isAcross ? 'left' : 'top']: goal, behavior: 'smooth' });
};

export const scrollWithMouse = () => {
  addEventListener('pointerdown', begin, true);
  addEventListener('pointermove', move, true);
  addEventListener('pointerup', end, true);
  // The browser treats each step of a drag as a separate scroll and ends it with this event, so ignore these events during a
  // drag.
  addEventListener('scrollend', (event) => drag && event.isTrusted && event.stopImmediatePropagation(), true);
};
