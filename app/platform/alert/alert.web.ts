import { system } from '@/platform/system/system';
import { inTurn } from './inTurn';
import type { AlertButton } from './types';

const iOS = `
  dialog.alert { width: 270px; border-radius: 14px; background: #f9f9f9f0; font: 13px/18px -apple-system, 'Helvetica Neue', Arial, sans-serif; text-align: center }
  .alert h2 { margin: 0; font-size: 17px; line-height: 22px; font-weight: 600 }
  .alert .text { padding: 19px 16px }
  .alert .buttons { display: flex; flex-wrap: wrap }
  .alert button { flex: 1 0 50%; min-height: 44px; padding: 11px 8px; border-top: .5px solid #3c3c434a; color: #007aff; font-size: 17px; line-height: 22px }
  .alert.stacked button { flex-basis: 100% }
  .alert:not(.stacked) button + button { border-left: .5px solid #3c3c434a }
  .alert button.cancel { font-weight: 600 }
  .alert button.destructive { color: #ff3b30 }
  .alert button:active, .alert button:focus-visible { background: #3c3c4326 }
`;

const android = `
  dialog.alert { width: min(560px, 100vw - 48px); border-radius: 28px; background: #f3edf7; font: 14px/20px Roboto, 'Noto Sans', Arial, sans-serif }
  .alert h2 { margin: 0 0 16px; font-size: 24px; line-height: 32px; font-weight: 400 }
  .alert .text { padding: 24px 24px 0; color: #49454f }
  .alert .buttons { display: flex; flex-wrap: wrap; justify-content: flex-end; gap: 8px; padding: 24px }
  .alert button { min-height: 40px; padding: 10px 12px; border-radius: 20px; color: #6750a4; font-weight: 500 }
  .alert button:active, .alert button:focus-visible { background: #6750a41f }
`;

const common = `
  dialog.alert { box-sizing: border-box; max-height: 85vh; padding: 0; border: 0; color: #1c1b1f; overflow: auto }
  dialog.alert::backdrop { background: #0006 }
  .alert p { margin: 0; white-space: pre-wrap; overflow-wrap: anywhere }
  .alert button { margin: 0; border: 0 solid; background: none; font: inherit; cursor: pointer; outline: 0 }
`;

const make = <Tag extends keyof HTMLElementTagNameMap>(tag: Tag, className: string, ...content: (Node | string)[]) => {
  const element = document.createElement(tag);
  element.className = className;
  element.append(...content);
  return element;
};

/** iOS puts the way out to the left of a single other button, and below several. */
const arrange = (buttons: AlertButton[]) => {
  if (system.isAndroid) return buttons;
  const cancel = buttons.filter(({ style }) => style === 'cancel');
  const others = buttons.filter(({ style }) => style !== 'cancel');
  return buttons.length === 2 ? [...cancel, ...others] : [...others, ...cancel];
};

export const alert = {
  /** The browser's own dialog element, which holds the focus and lies above everything, looking like the phone's alert. */
  show: inTurn(({ title, message, buttons, cancelable }, closed) => {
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
            dialog.close();
          };
          return element;
        }),
      ),
    );
    dialog.role = 'alertdialog';
    dialog.ariaLabel = title || message;
    // Only Android has a way out beside the buttons: its back button, or a tap outside.
    dialog.setAttribute('closedby', cancelable && system.isAndroid ? 'any' : 'none');
    dialog.onclose = () => {
      dialog.remove();
      closed();
      pressed?.onPress?.();
    };
    document.body.append(dialog);
    dialog.showModal();
  }),
};
