import { isIOS } from '../engine/world';
import { happen } from '../screen/events';
import { type Family, familyAt, propsOf } from '../screen/view';

/* Fingers, as React Native hears of them. */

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
const tell = (family: Family, event: string, touch: Touch) => {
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
  tell(family, 'topTouchStart', touch);
};
const move = (event: PointerEvent) => {
  const known = down.get(event.pointerId);
  if (!known) return;
  known.touch = describe(event, known.touch.identifier, known.family);
  tell(known.family, 'topTouchMove', known.touch);
};
let isScrollHeld = false;
const end = (name: string) => (event: PointerEvent) => {
  isScrollHeld = false;
  const known = down.get(event.pointerId);
  if (!known) return;
  down.delete(event.pointerId);
  tell(known.family, name, describe(event, known.touch.identifier, known.family));
};

/** The app hears no more of these fingers. */
export const cancelTouches = () => {
  for (const [id, { family, touch }] of [...down]) {
    down.delete(id);
    tell(family, 'topTouchCancel', touch);
  }
};

/** Nothing is scrolled with these fingers. */
export const holdScroll = () => {
  isScrollHeld = true;
};
const answerScroll = (event: Event) => {
  if (isScrollHeld && event.cancelable) event.preventDefault();
};
/** The browser asks what was touched, and the app may have taken that off the page by then. */
const watchScroll = ({ target }: Event) => {
  // It would take a finger away also where there is nothing to scroll.
  isScrollHeld ||= !(target as Element).closest('.scroll, input, textarea, dialog, iframe');
  target?.addEventListener('touchmove', answerScroll, { passive: false });
};

const offersOf = (family: Family): { name: string }[] => propsOf(family.view!).accessibilityActions ?? [];
/** Screen readers and keyboards press without a finger, and straight what can be pressed. Each system has its own way. */
const click = (event: Event) => {
  const family = familyAt((event.target as Element).closest('[tabindex]'));
  if (!family) return;
  const actionName = 'activate';
  if (isIOS && propsOf(family.view!).onAccessibilityTap) happen(family, 'topAccessibilityTap');
  else if (!isIOS && offersOf(family).some(({ name }) => name === actionName))
    happen(family, 'topAccessibilityAction', { actionName });
  else happen(family, 'topClick');
};
/** A screen reader's user swipes up and down to change what can be set. */
const STEPS: Record<string, string> = {
  ArrowDown: 'decrement',
  ArrowLeft: 'decrement',
  ArrowRight: 'increment',
  ArrowUp: 'increment',
};
/** Keys press as well, and do what a screen reader offers beside that. */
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

/** A field keeps its keyboard when something else is touched, unless the app puts it away. */
const keepFocus = (event: MouseEvent) => {
  if (!(event.target as Element).closest('input, textarea, dialog, iframe')) event.preventDefault();
};
/** The browser takes a finger over when it scrolls with it: the phone's scrollers do the same. */
export const listenToFingers = () => {
  addEventListener('pointerdown', begin);
  addEventListener('pointermove', move);
  addEventListener('pointerup', end('topTouchEnd'));
  addEventListener('pointercancel', end('topTouchCancel'));
  addEventListener('touchstart', watchScroll, { passive: true });
  addEventListener('mousedown', keepFocus);
  // The click that follows a finger has a count.
  addEventListener('click', (event) => event.detail || click(event));
  addEventListener('keydown', pressKey);
};
