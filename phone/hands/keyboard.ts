import { emit } from '../engine/engine';
import { isIOS } from '../engine/world';
import { screen } from '../screen/size';

/*
 * The phone's keyboard, which is up as long as a field has the focus. It lies over the window, whose size stays, and the app
 * makes room for it by what it is told. Keys are pressed on the browser's own.
 */

const HEIGHT = isIOS ? 336 : 300;
/** Milliseconds that it takes to come up. */
const SLIDE = 250;
/** Milliseconds until it begins to. */
const MOMENT = 100;
const element = document.createElement('phone-keyboard');
let shown = 0;

const tellController = (name: string, height: number) => {
  const look = { target: 0, type: 'default', appearance: 'light' };
  emit(`KeyboardController::${name}`, { height, duration: SLIDE, timestamp: Date.now(), ...look });
};
const tell = (name: string, whole: number) => {
  // Android's own event leaves out the system's bar, over which the keyboard lies as well.
  const height = isIOS || !whole ? whole : whole - screen.insets.bottom;
  const end = { screenX: 0, screenY: screen.height - height, width: screen.width, height };
  const coordinates = { startCoordinates: end, endCoordinates: end };
  emit(name, { duration: SLIDE, easing: 'keyboard', isEventFromThisApp: true, ...coordinates });
  tellController(name, whole);
};

/**
 * Whoever goes on to the next field is taken along on both systems. An iPhone doesn't scroll to a field of several lines,
 * which is a scroller itself unless it is told not to be.
 */
const reachField = () =>
  document.querySelector(isIOS ? ':focus:not(textarea:not(.still))' : ':focus')?.scrollIntoView({ block: 'nearest' });

const show = (height: number) => {
  if (height === shown) {
    if (height) reachField();
    return;
  }
  shown = height;
  element.style.height = `${height}px`;
  const name = height ? 'Show' : 'Hide';
  // Android says nothing before, but to the keyboard's own library.
  if (isIOS) {
    tell('keyboardWillChangeFrame', height);
    tell(`keyboardWill${name}`, height);
  } else tellController(`keyboardWill${name}`, height);
  setTimeout(() => {
    if (shown !== height) return;
    tell(`keyboardDid${name}`, height);
    if (isIOS && height) reachField();
  }, SLIDE);
};

const NO_KEYS = ['checkbox', 'range', 'date', 'time', 'datetime-local', 'file'];
const isWrittenIn = (field: Element | null) =>
  field instanceof HTMLTextAreaElement
    ? !field.readOnly
    : field instanceof HTMLInputElement && !field.readOnly && !NO_KEYS.includes(field.type);

/** Android's "back" was pressed, and the field has kept the focus. */
let isAway = false;
const look = () => show(!isAway && isWrittenIn(document.activeElement) ? HEIGHT : 0);
// The focus may go from field to field, and the browser's own press follows the finger that gave it.
const lookSoon = () => setTimeout(look, MOMENT);
const bringBack = () => {
  isAway = false;
  lookSoon();
};

/** Whether there was one to put away. One that goes by itself is in nobody's way. */
export const putAway = () => {
  if (!shown || !isWrittenIn(document.activeElement)) return false;
  isAway = true;
  look();
  return true;
};

/** React Native gives no field the focus that has it, so only its native half can bring the keyboard back. */
export const keyboardController = { setFocusTo: bringBack };

export const watchFocus = () => {
  document.body.append(element);
  addEventListener('focusin', bringBack);
  addEventListener('focusout', lookSoon);
  addEventListener('click', ({ target }) => {
    if (isAway && target === document.activeElement) bringBack();
  });
};
