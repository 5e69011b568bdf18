import { emit } from '../engine/engine';
import { isIOS } from '../engine/world';
import { screen } from '../screen/size';

/* The phone's keyboard, which is visible while a field has the focus. It covers a part of the window without changing the
   window's size, and the app makes room for it after its events. The user types on the computer's own keyboard. */

const HEIGHT = isIOS ? 336 : 300;
/** The duration of the keyboard's animation in milliseconds. */
const SLIDE = 250;
/** The delay before that animation, in milliseconds. */
const MOMENT = 100;
const element = document.createElement('phone-keyboard');
let shown = 0;

const notifyController = (name: string, height: number) => {
  const look = { target: 0, type: 'default', appearance: 'light' };
  emit(`KeyboardController::${name}`, { height, duration: SLIDE, timestamp: Date.now(), ...look });
};
const reportKeyboard = (name: string, whole: number) => {
  // Android's own event subtracts the height of the system's navigation bar, although the keyboard covers that, too.
  const height = isIOS || !whole ? whole : whole - screen.insets.bottom;
  const end = { screenX: 0, screenY: screen.height - height, width: screen.width, height };
  const coordinates = { startCoordinates: end, endCoordinates: end };
  emit(name, { duration: SLIDE, easing: 'keyboard', isEventFromThisApp: true, ...coordinates });
  notifyController(name, whole);
};

/**
 * Scrolls to the focused field when the user goes to the next one. Both systems do this, but an iPhone doesn't do it for a
 * multi-line field that can scroll itself.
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
  // Before the animation, Android sends an event only to the keyboard library.
  if (isIOS) {
    reportKeyboard('keyboardWillChangeFrame', height);
    reportKeyboard(`keyboardWill${name}`, height);
  } else notifyController(`keyboardWill${name}`, height);
  setTimeout(() => {
    if (shown !== height) return;
    reportKeyboard(`keyboardDid${name}`, height);
    if (isIOS && height) reachField();
  }, SLIDE);
};

const NO_KEYS = ['checkbox', 'range', 'date', 'time', 'datetime-local', 'file'];
const isWrittenIn = (field: Element | null) =>
  field instanceof HTMLTextAreaElement
    ? !field.readOnly
    : field instanceof HTMLInputElement && !field.readOnly && !NO_KEYS.includes(field.type);

/** True if the user has closed the keyboard with Android's back button, which leaves the focus in the field. */
let isAway = false;
const look = () => show(!isAway && isWrittenIn(document.activeElement) ? HEIGHT : 0);
// Waits a moment, because the focus may move from one field to another, and the browser sends its click event after the touch
// events.
const lookSoon = () => setTimeout(look, MOMENT);
const bringBack = () => {
  isAway = false;
  lookSoon();
};

/** Closes the keyboard. Returns false if it was already closed or is closing by itself. */
export const putAway = () => {
  if (!shown || !isWrittenIn(document.activeElement)) return false;
  isAway = true;
  look();
  return true;
};

/** React Native doesn't focus a field that already has the focus, so only this native function can show the keyboard again. */
export const keyboardController = { setFocusTo: bringBack };

export const watchFocus = () => {
  document.body.append(element);
  addEventListener('focusin', bringBack);
  addEventListener('focusout', lookSoon);
  addEventListener('click', ({ target }) => {
    if (isAway && target === document.activeElement) bringBack();
  });
};
