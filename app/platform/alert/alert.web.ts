import { system } from '@/platform/system/system';
import { inTurn } from './inTurn';
import type { AlertButton } from './types';

const iOS = `
  dialog.alert { width: 270px; border-radius: 14px; background: light-dark(#f9f9f9f0, #2c2c2ef0); backdrop-filter: blur(20px); font: 13px/18px -apple-system, 'Helvetica Neue', Arial, sans-serif; text-align: center }
  .alert h2 { margin: 0; font-size: 17px; line-height: 22px; font-weight: 600 }
  .alert .text { padding: 19px 16px }
  .alert .buttons { display: flex; overflow: hidden }
  .alert button { flex: 1 0 auto; min-width: 50%; max-width: 100%; min-height: 44px; padding: 11px 8px; border-top: .5px solid light-dark(#3c3c434a, #545458); color: light-dark(#007aff, #0a84ff); font-size: 17px; line-height: 22px }
  .alert.stacked button { flex-basis: 100% }
  .alert:not(.stacked) button + button { margin-left: -1px; border-left: .5px solid light-dark(#3c3c434a, #545458) }
  .alert button.cancel { font-weight: 600 }
  .alert button.destructive { color: light-dark(#ff3b30, #ff453a) }
  .alert button:active, .alert button:focus-visible { background: light-dark(#3c3c4326, #78788052) }
`;

const android = `
  dialog.alert { width: min(560px, 100vw - 48px); border-radius: 28px; background: light-dark(#f3edf7, #2b2930); font: 14px/20px Roboto, 'Noto Sans', Arial, sans-serif }
  .alert h2 { margin: 0 0 16px; font-size: 24px; line-height: 32px; font-weight: 400 }
  .alert .text { padding: 24px 24px 0; color: light-dark(#49454f, #cac4d0) }
  .alert .buttons { display: flex; justify-content: flex-end; gap: 8px; padding: 24px }
  .alert button { min-height: 40px; padding: 10px 12px; border-radius: 20px; color: light-dark(#6750a4, #d0bcff); font-weight: 500 }
  .alert button:active, .alert button:focus-visible { background: light-dark(#6750a41f, #d0bcff1f) }
`;

const common = `
  dialog.alert { box-sizing: border-box; max-height: 85vh; padding: 0; border: 0; color-scheme: light dark; color: light-dark(#1c1b1f, #f2f2f7); overflow: auto }
  dialog.alert::backdrop { background: #0006 }
  /* Two buttons that are too long to stand side by side stack, with the way out below. */
  .alert .buttons { flex-wrap: wrap-reverse }
  .alert.stacked .buttons { flex-wrap: wrap }
  .alert p { margin: 0; white-space: pre-wrap; overflow-wrap: anywhere }
  .alert button { margin: 0; border: 0 solid; background: none; font: inherit; cursor: pointer; outline: 0 }
`;

const make = <Tag extends keyof HTMLElementTagNameMap>(tag: Tag, className: string, ...content: (Node | string)[]) => {
  const element = document.createElement(tag);
  element.className = className;
  element.append(...content);
  return element;
};

/** iOS puts the cancel button to the left if there is one other button, and at the bottom if there are several. */
const arrange = (buttons: AlertButton[]) => {
  if (system.isAndroid) return buttons;
  const cancel = buttons.filter(({ style }) => style === 'cancel');
  const others = buttons.filter(({ style }) => style !== 'cancel');
  return buttons.length === 2 ? [...cancel, ...others] : [...others, ...cancel];
};

/** In milliseconds. Nobody reads an alert faster than this, so an earlier key press was meant for the field behind it. */
const FIRST_MOMENT = 1000;

/** Calls `goOn` as soon as the user stops typing. */
const afterTyping = (goOn: () => void) => {
  let timer: number | undefined;
  const wait = () => {
    clearTimeout(timer);
    timer = window.setTimeout(() => {
      window.removeEventListener('keydown', wait, true);
      goOn();
    }, FIRST_MOMENT);
  };
  window.addEventListener('keydown', wait, true);
  wait();
};

/** The element that had the focus before the alert. */
let before: Element | null = null;

/**
 * Removes the dialog and returns the focus to the element that had it before. Doesn't use the dialog's own `close`, because the
 * field would have no caret afterwards and the user's typing would be lost. Doesn't use the field's own `focus`, which may
 * select its text, but the one that all HTML elements have.
 */
const leave = (dialog: HTMLDialogElement) => {
  dialog.remove();
  if (before instanceof HTMLElement) HTMLElement.prototype.focus.call(before, { preventScroll: true });
};

/**
 * Opens the dialog, which takes the focus. If the user is still typing in a field, the next space would press one of the
 * dialog's buttons. So a key press right after the opening closes the dialog and goes to the field, and the dialog opens again
 * when the user pauses.
 */
const open = (dialog: HTMLDialogElement) => {
  before = document.activeElement;
  document.body.append(dialog);
  dialog.showModal();
  const opened = performance.now();
  dialog.onkeydown = (event) => {
    if (event.timeStamp - opened > FIRST_MOMENT) return;
    const leavesField = ['Escape', 'Tab', before?.matches('input') && 'Enter'].includes(event.key);
    if (leavesField || !before?.matches('input, textarea, [contenteditable]')) return event.preventDefault();
    leave(dialog);
    afterTyping(() => {
      // The app has closed the alert while the user was typing, so don't open it again.
      if (!dialog.open) return;
      dialog.open = false;
      open(dialog);
    });
  };
};

/**
 * Shows alerts in the browser's dialog element, which keeps the focus and covers the page. They look like the phone's alerts.
 */
export const alert = inTurn(({ title, message, buttons, cancelable }, closed) => {
  let pressed: AlertButton | undefined;
  const dialog = make(
    'dialog',
    buttons.length === 2 ? 'alert' : 'alert stacked',
    make('style', '', common, system.isIOS ? iOS : android),
    make('div', 'text', ...(title ? [make('h2', '', title)] : []), ...(message ? [make('p', '', message)] : [])),
    make(
      'div',
      'buttons',
      ...arrange(buttons).map((button) => {
        const element = make('button', button.style ?? '', button.text);
        element.autofocus = button.style === 'cancel';
        element.onclick = () => {
          pressed = button;
          leave(dialog);
          dialog.close();
        };
        return element;
      }),
    ),
  );
  dialog.role = 'alertdialog';
  dialog.ariaLabel = title || message;
  // Only Android lets users close an alert without its buttons: with the back button or a tap outside.
  const isClosable = cancelable && system.isAndroid;
  dialog.setAttribute('closedby', isClosable ? 'any' : 'none');
  // Older browsers, above all Safari, ignore `closedby` and would close every alert with Escape.
  dialog.oncancel = (event) => isClosable || event.preventDefault();
  dialog.onclose = () => {
    dialog.remove();
    closed();
    pressed?.onPress?.();
  };
  open(dialog);
  return () => dialog.close();
});
