import { isIOS } from '../engine/world';
import { happen } from '../screen/events';
import { type Family, familyAt, propsOf } from '../screen/view';

/* Sends touch events to React Native. */

type Touch = {
  identifier: number;
  target: number;
  pageX: number;
  pageY: number;
  locationX: number;
  locationY: number;
  timestamp: number;
  force: number;
};
const down = new Map<number, { family: Family; touch: Touch }>();

const describe = (event: PointerEvent, identifier: number, family: Family): Touch => {
  const place = family.view?.element.getBoundingClientRect();
  return {
    identifier,
    target: family.tag,
    pageX: event.clientX,
    pageY: event.clientY,
    locationX: event.clientX - (place?.left ?? 0),
    locationY: event.clientY - (place?.top ?? 0),
    timestamp: event.timeStamp,
    force: 0,
  };
};
const reportTouch = (family: Family, event: string, touch: Touch) => {
  const touches = [...down.values()].map((one) => one.touch);
  const targetTouches = touches.filter(({ target }) => target === family.tag);
  happen(
    family,
    event,
    { ...touch, touches, targetTouches, changedTouches: [touch] },
    event === 'topTouchMove' ? 'CONTINUOUS' : 'DISCRETE',
  );
};

const freeNumber = () => {
  const taken = new Set([...down.values()].map(({ touch }) => touch.identifier));
  let number = 0;
  while (taken.has(number)) number += 1;
  return number;
};
const begin = (event: PointerEvent) => {
  if (event.button > 0) return;
  const family = familyAt(event.target as Element);
  if (!family) return;
  const touch = describe(event, freeNumber(), family);
  down.set(event.pointerId, { family, touch });
  reportTouch(family, 'topTouchStart', touch);
};
const move = (event: PointerEvent) => {
  const known = down.get(event.pointerId);
  if (!known) return;
  known.touch = describe(event, known.touch.identifier, known.family);
  reportTouch(known.family, 'topTouchMove', known.touch);
};
let isScrollHeld = false;
const end = (name: string) => (event: PointerEvent) => {
  isScrollHeld = false;
  const known = down.get(event.pointerId);
  if (!known) return;
  down.delete(event.pointerId);
  reportTouch(known.family, name, describe(event, known.touch.identifier, known.family));
};

/** Cancels all touches, so that the app gets no more events for these fingers. */
export const cancelTouches = () => {
  for (const [id, { family, touch }] of [...down]) {
    down.delete(id);
    reportTouch(family, 'topTouchCancel', touch);
  }
};

/** Prevents these fingers from scrolling. */
export const holdScroll = () => {
  isScrollHeld = true;
};
const answerScroll = (event: Event) => {
  if (isScrollHeld && event.cancelable) event.preventDefault();
};
/**
 * Listens on the touched element itself, because the browser sends later touch events there, even if the app has removed it
 * from the page.
 */
const watchScroll = ({ target }: Event) => {
  // The browser would cancel the touch for a scroll even if there is nothing to scroll.
  isScrollHeld ||= !(target as Element).closest('.scroll, input, textarea, dialog, iframe');
  target?.addEventListener('touchmove', answerScroll, { passive: false });
};

const offersOf = (family: Family): { name: string }[] => propsOf(family.view!).accessibilityActions ?? [];
/**
 * Handles presses from screen readers and keyboards. They send no touch events but press the element directly, and each system
 * reports that in its own way.
 */
const click = (event: Event) => {
  const family = familyAt((event.target as Element).closest('[tabindex]'));
  if (!family) return;
  const actionName = 'activate';
  if (isIOS && propsOf(family.view!).onAccessibilityTap) happen(family, 'topAccessibilityTap');
  else if (!isIOS && offersOf(family).some(({ name }) => name === actionName))
    happen(family, 'topAccessibilityAction', { actionName });
  else happen(family, 'topClick');
};
/** The keys for the swipes up and down with which a screen reader's user changes a value. */
const STEPS: Record<string, string> = {
  ArrowDown: 'decrement',
  ArrowLeft: 'decrement',
  ArrowRight: 'increment',
  ArrowUp: 'increment',
};
/** Handles keys: they press an element, or run one of its actions for screen readers. */
const pressKey = (event: KeyboardEvent) => {
  const { key } = event;
  const target = event.target as Element;
  const family = target.matches('[tabindex]:not(input, textarea)') && familyAt(target);
  if (!family) return;
  const action = offersOf(family).find(({ name }) => name === key || name === STEPS[key]);
  if (!action && !['Enter', ' '].includes(key)) return;
  event.preventDefault();
  if (action) happen(family, 'topAccessibilityAction', { actionName: action.name });
  else click(event);
};

/** Keeps the focus in a field when the user touches something else. Only the app closes the keyboard then. */
const keepFocus = (event: MouseEvent) => {
  if (!(event.target as Element).closest('input, textarea, dialog, iframe')) event.preventDefault();
};
/**
 * Starts to send touch events to the app. The browser cancels a touch when it begins to scroll, as the phone's scroll views do.
 */
export const listenToFingers = () => {
  addEventListener('pointerdown', begin);
  addEventListener('pointermove', move);
  addEventListener('pointerup', end('topTouchEnd'));
  addEventListener('pointercancel', end('topTouchCancel'));
  addEventListener('touchstart', watchScroll, { passive: true });
  addEventListener('mousedown', keepFocus);
  // `detail` is 0 for a click that doesn't come from a finger or a mouse.
  addEventListener('click', (event) => event.detail || click(event));
  addEventListener('keydown', pressKey);
};
